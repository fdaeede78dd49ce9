import Caretaker

SliderPlate {
    id: plate
    property alias zoom: zoom

    name: "Zoom"
    icon: "zoom-in"
    value: "100%"
    slider.enabled: false
    fill.active: false
    ZoomPanel { id: zoom; slider: plate.slider; reset: plate.reset }
}
