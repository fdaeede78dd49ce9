CalendarCell { disc: 50; highlightColor: "#4CD964"; fontSize: 16 }
