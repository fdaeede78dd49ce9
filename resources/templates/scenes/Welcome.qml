import QtQuick
import Caretaker
import "../_tessaroui"
import ".." as Templates

Node {
    Templates.LowMemoryWarning {}
    Node {
        name: "Welcome"
        Canvas {}
        WelcomeController { logoA: house; logoB: title; vyanim: splash }
        Rectangle { color: Theme.primaryDark }

        Node {
            id: splash
            name: "Splash"
            Hippo { width: 200; height: 200; posY: 40 }
            // There are no pictures after frame 94. The last one remains visible while the logos are
            // animated.
            GifPlayer {
                bundle: "_welcome"
                resourcesPath: ["splash"]
                format: "splash_{0}"
                endFrame: 183
                duration: 2.3
                loopCount: 1
                pinpong: false
            }

            Node {
                name: "Frame"
                anchorMin: "0,0"; anchorMax: "1,1"
                AspectRatioFitter { aspectMode: AspectRatioFitter.FitInParent }
                Picture {}
            }
            Node {
                id: house
                name: "LogoA"
                Hippo { width: 200; height: 200 }
                Picture { path: "_welcome/house"; color: "transparent" }
            }
        }
        Node {
            id: title
            name: "LogoB"
            Hippo { width: 182; height: 32; posY: -100 }
            Picture { path: "_welcome/name"; color: "transparent" }
        }
    }
    KeyboardBar {}
    Node {
        name: "DeviceNotify"
        DontDestroyOnLoad {}
        DeviceNotify {}
    }
}
