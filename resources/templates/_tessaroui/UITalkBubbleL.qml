Bubble {}
