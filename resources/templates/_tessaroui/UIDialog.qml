import Caretaker

DialogFrame {
    id: frame
    UIDialog { room: frame.room; title: frame.title; content: frame.content; cancel: frame.cancel; ok: frame.ok }
}
