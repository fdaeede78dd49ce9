// Runs when the web view returns to a refused text, before the engine restores the fields. The engine raises no events,
// but pages made with a framework only know what events tell them: they would show the text and send an empty one.

// Whether the page's own scripts answer this question with yes: see frameworks.js.
function isSo(question, field) {
    return !field.dispatchEvent(new Event(question, { cancelable: true }))
}

// Changes a field as the user does.
function enter(field, value) {
    if (isTick(field)) {
        field.checked = !value
        field.click() // React ignores other events of ticks
        return
    }
    if (field.options) {
        const selected = JSON.parse(value), options = [...field.options]
        if (!selected.every(entry => options.some(option => option.value === entry)))
            return // the page has filled the list again
        options.forEach(option => option.selected = selected.includes(option.value))
    } else if (field.type !== 'file') {
        field.value = value
    }
    tellChange(field)
}

// Some pages send their form after each change, but only the user may send it again.
async function withoutSending(change) {
    const stay = event => event.userInitiated || event.preventDefault()
    navigation.addEventListener('navigate', stay)
    await change()
    setTimeout(() => navigation.removeEventListener('navigate', stay))
}

// What these fields contain. Of several radio buttons, only the selected one counts.
function contentsOf(fields) {
    return fields.map(field => [field, valueOf(field)]).filter(([field, value]) => field.type !== 'radio' || value)
}

// A page can answer by changing other fields: a list fills in a text, and a tick selects all others. They get back what
// they contained before.
async function enterAll(fields) {
    const editable = [...initial.keys()].filter(field => field.matches(':enabled:not([type=hidden], [readonly])'))
    for (const [field, value] of fields) {
        const isAlternative = ({ type, name }) => type === 'radio' && name === field.name
        const others = contentsOf(editable.filter(other => other !== field && !isAlternative(other)))
        enter(field, value)
        await null // until the page has answered
        others.filter(isChanged).forEach(entry => enter(...entry))
    }
}

function isChanged([field, value]) {
    return valueOf(field) !== value
}

const touches = ['pointerdown', 'keydown', 'beforeinput']

// Calls the function at the first of these events.
function atFirst(events, callback) {
    const others = new AbortController()
    const call = event => {
        others.abort()
        callback(event)
    }
    events.forEach(name => addEventListener(name, call, { capture: true, signal: others.signal }))
}

allowAutocomplete(document)
// Scripts of the page may run late, so it is told when it has loaded, or at the first touch if a picture never arrives.
atFirst(['pageshow', ...touches], async ({ type }) => {
    findRestoredText()
    if (!hasUnsentText())
        tell('lost')
    const restored = contentsOf([...initial].filter(isChanged).map(([field]) => field))
    const isManaged = ([field]) => isSo('managed', field)
    const managed = restored.filter(isManaged)
    await withoutSending(() => {
        // Elsewhere, the page is as in any browser, but a button can wait for a text, and some widgets show another text
        // than they send.
        for (const [field] of restored.filter(entry => !isManaged(entry)))
            if (field.matches('textarea') || isSo('replaced', field))
                field.dispatchEvent(new Event('input', { bubbles: true, composed: true }))
        return enterAll(managed)
    })
    if (type !== 'pageshow')
        return

    // The page may ask its server first. From the next touch on, only the user changes the fields.
    const enterChanged = () => withoutSending(() => enterAll(managed.filter(isChanged)))
    const timers = [300, 1000, 3000].map(pause => setTimeout(enterChanged, pause))
    atFirst(touches, () => {
        timers.forEach(clearTimeout)
        enterChanged()
    })
})
