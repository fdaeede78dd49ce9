import Caretaker
import "_tessaroui"

Viewfinder { name: "Scanner" }
