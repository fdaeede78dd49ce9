#include "planned/ui/Temp.h"

const QList<Words> Temp::L_GongChengXiangMu{Words::建築, Words::結構, Words::裝修, Words::景觀,
                                            Words::工地, Words::管路, Words::設備, Words::其他};

const QList<Temp::Data_ChaYanXiangMu> Temp::L_ChaYanXiangMu{
    {柱鋼筋履歷,
     Words::品質認證重點,
     {{Words::柱鋼筋,
       {Words::柱主筋定位綁紮, Words::柱箍筋定位綁紮, Words::柱繫筋定位綁紮, Words::柱筋續接高度,
        Words::梁柱接頭箍筋預留, Words::柱筋保護層墊塊}}}},
    {牆鋼筋履歷,
     Words::品質認證重點,
     {{Words::牆鋼筋,
       {Words::牆筋間距定位綁紮, Words::牆轉角及T型定位補強綁紮, Words::牆筋間隔綁紮,
        Words::牆開口補強鋼筋綁紮, Words::牆端部補強綁紮, Words::牆筋保護層墊塊}}}},
    {梁鋼筋履歷,
     Words::品質認證重點,
     {{Words::梁鋼筋,
       {Words::梁筋及梁箍定位綁紮, Words::梁筋入柱長度綁紮, Words::梁筋90度彎鉤綁紮,
        Words::梁梁正交補強箍筋綁紮, Words::梁穿孔補強鋼筋綁紮, Words::梁筋保護層墊塊}}}},
    {版鋼筋履歷,
     Words::品質認證重點,
     {{Words::版鋼筋,
       {Words::版筋間距定位綁紮, Words::版筋墊塊施作, Words::版筋上下層定位綁紮, Words::版筋開口補強鋼筋綁紮,
        Words::角偶補強鋼筋綁紮, Words::版筋保護層墊塊}}}},
};
