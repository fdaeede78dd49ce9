Bubble { own: true }
