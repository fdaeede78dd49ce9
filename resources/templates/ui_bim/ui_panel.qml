KitPanel {}
