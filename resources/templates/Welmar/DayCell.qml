CalendarCell { disc: 36; highlightColor: "#00FF00" }
