import QtQuick
import Caretaker

Node {
    Node {
        name: "Home"
        Canvas {}
        HomeController { userTXT: user; communityTXT: community; syncTXT: sync; logoutBTN: logout }
        ColorRainbow { colorKey: ColorRainbow.PrimaryDarkColor }
        Rectangle { anchors.fill: parent }

        Node {
            name: "Safe"
            SafeArea {}

            Node {
                name: "Page"
                anchorMin: "0,0"; anchorMax: "1,1"
                Hippo { top: 48 }
                Rectangle { anchors.fill: parent; color: "#F6F6F6" }

                Node {
                    name: "Strip"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { height: 85 }
                    Rectangle { anchors.fill: parent }

                    Node {
                        id: user
                        name: "User"
                        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                        Hippo { left: 16; right: 16; height: 19; posY: -18 }
                        Dinosaur { fontSize: 13 }
                        Label { anchors.fill: parent; elide: Text.ElideRight; color: "#56656F" }
                    }
                    Node {
                        id: community
                        name: "Community"
                        anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                        Hippo { left: 16; right: 16; height: 28; posY: -39 }
                        Dinosaur { fontSize: 20 }
                        Label { anchors.fill: parent; elide: Text.ElideRight; font.bold: true; color: "#0F1E27" }
                    }
                }
                Node {
                    name: "Logout"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { height: 52; posY: -97 }
                    Button { id: logout }
                    Dinosaur { fontSize: 15 }
                    Translator {}
                    Rectangle { anchors.fill: parent }
                    Label {
                        anchors.fill: parent
                        horizontalAlignment: Text.AlignHCenter
                        verticalAlignment: Text.AlignVCenter
                        color: "#0F1E27"
                        text: "[[登出]]"
                    }
                }
                Node {
                    id: sync
                    name: "Sync"
                    anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
                    Hippo { left: 16; right: 16; height: 44; posY: -161 }
                    Dinosaur { fontSize: 13 }
                    Label {
                        anchors.fill: parent
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.Wrap
                        color: "#56656F"
                    }
                }
            }
        }
    }
}
