import Caretaker
import "../_tessaroui"

DialogFrame {
    id: frame
    FadeOnStart { duration: 0.2 }
    WelmarUIDialog { title: frame.title; content: frame.content; left: frame.cancel; right: frame.ok }
}
