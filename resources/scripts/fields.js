// Runs in each web page of the app, hidden from the page's own scripts. It lets the user fill in fields as elsewhere in
// the app, and knows what they have entered and not sent.

// Reports something to the web view, as a message of the console.
function tell(...event) {
    console.info(JSON.stringify(event))
}

// Listens in the page and its frames, as editors are often frames. The view calls `findFrame` before a frame loads its
// pictures. After the process of a page has ended, the engine may not do so, and frames are only found once they have
// loaded. Frames of other servers are out of reach.
const listeners = []

function listen(...listener) {
    listeners.push(listener)
    addEventListener(...listener)
}

// A script that writes a document anew removes its listeners, but not this observer.
const rewritten = new MutationObserver(changes => changes.forEach(({ target }) => listenIn(target)))

function listenIn(page) {
    rewritten.observe(page, { childList: true })
    page.addEventListener('load', findFrame, true)
    listeners.forEach(listener => page.defaultView?.addEventListener(...listener))
    // Frames inside have already loaded.
    page.querySelectorAll('iframe, frame, object').forEach(target => findFrame({ target }))
}

function findFrame({ target }) {
    if (target.contentDocument)
        listenIn(target.contentDocument)
}

listenIn(document)

// Input methods

listen('focusin', ({ target }) => tell('edited', target.inputMode))
listen('focusout', () => tell('edited', ''))

let isComposing = false
listen('compositionstart', () => isComposing = true, true)
listen('compositionend', () => isComposing = false, true)

// This call can overtake a word on its way to the page. The word would be inserted twice if its field lost the
// focus before.
function leaveField() {
    let field = document.activeElement
    while (field?.contentDocument)
        field = field.contentDocument.activeElement
    if (isComposing)
        field?.addEventListener('compositionend', () => setTimeout(() => field.blur()), { once: true })
    else
        field?.blur()
}

// Calendars. The engine takes the page for the whole screen, and would let some of them end below it.

listen('click', ({ target }) => {
    const calendar = 300
    if (target.matches('[type=date], [type=datetime-local], [type=month], [type=week], [type=time]') &&
        target.getBoundingClientRect().bottom + calendar > innerHeight)
        target.scrollIntoView({ block: 'center', behavior: 'instant' })
}, true)

// Files. After a double tap, the engine would ask for files again as soon as the user has chosen some, and lose them if
// the user then cancels.

let filesAsked = -Infinity
let chosen // the files that the field contained then
listen('click', event => {
    const doubleTap = 750, now = performance.now() // milliseconds
    const [field] = event.composedPath()
    if (field.type !== 'file')
        return
    if (now - filesAsked < doubleTap) {
        event.preventDefault()
    } else {
        filesAsked = now
        chosen = field.files
    }
}, true)

// If the user cancels, the engine drops the files that they have chosen before. Pages don't notice. Events of the page
// itself mean that it has removed the files.
let isCancelled = false
function keepFiles(event) {
    const [field] = event.composedPath()
    if (field.type !== 'file' || !event.isTrusted)
        return
    if (!isCancelled && chosen?.length && !field.files.length) {
        isCancelled = true
        setTimeout(() => isCancelled = false)
        field.files = chosen
    }
    if (isCancelled)
        event.stopImmediatePropagation()
}
listen('input', keepFiles, true)
listen('change', keepFiles, true)

// Lists. Those of the engine can end below the screen, where they can't be scrolled.

let list    // the one that the user has opened
let offered // the contents of its entries at that time

// What can be selected in the engine's list.
function selectable() {
    const isVisible = element => {
        const { display, visibility } = getComputedStyle(element)
        return display !== 'none' && visibility === 'visible'
    }
    return [...list.options].filter(option =>
        !option.matches(':disabled') && isVisible(option) && isVisible(option.parentNode))
}

// Several groups can have entries with the same text, such as the floors of buildings.
function describe(option) {
    const group = option.parentNode.label?.trim()
    const text = option.label || option.text
    return group ? group + ' / ' + text : text
}

function contentOf(option) {
    return JSON.stringify([describe(option), option.value])
}

listen('mousedown', event => {
    const target = event.target.closest?.('select:enabled')
    if (event.button || event.defaultPrevented || !target || target.multiple || target.size > 1)
        return
    event.preventDefault()
    target.focus()
    list = target
    const options = selectable()
    offered = options.map(contentOf)
    tell('list', options.map(describe), options.indexOf(list.selectedOptions[0]))
})

// The page may have changed the list meanwhile.
function choose(index) {
    const option = selectable().find(option => contentOf(option) === offered[index])
    if (!option || !list.matches(':enabled'))
        return
    option.selected = true
    tellChange(list)
}

function tellChange(field) {
    field.dispatchEvent(new Event('input', { bubbles: true, composed: true }))
    field.dispatchEvent(new Event('change', { bubbles: true }))
}

// To select several entries, the engine requires the Ctrl key, which phones don't have.
listen('mousedown', event => {
    const option = event.target.closest?.('select[multiple]:enabled option:enabled')
    if (!option || event.defaultPrevented || !event.sourceCapabilities?.firesTouchEvents)
        return
    event.preventDefault()
    option.selected = !option.selected
    tellChange(option.closest('select'))
})

// What the user has entered and not sent. Something counts as sent once the page has emptied or removed its field, or
// another page has replaced it. Drawn signatures and entries of lists don't count. Texts that the engine restores when
// the user goes back count as sent, until the user changes them.

const entered = new Map() // the fields that the user has changed, with their contents before

function isTick(field) {
    return field.type === 'checkbox' || field.type === 'radio'
}

// Nobody misses what they have searched for. Ticks outside of forms often open menus or select rows.
function isWork(field) {
    if (field.closest('[type=search], [role=search], form[method=get i]'))
        return false
    return field.isContentEditable || field.matches('textarea, input') && (field.form || !isTick(field))
}

function valueOf(field) {
    if (isTick(field))
        return field.checked
    return field.isContentEditable ? field.textContent.trim() : field.value
}

function remember(field, before) {
    if (isWork(field) && !entered.has(field))
        entered.set(field, before)
}

// Looks into a window and its frames. A field whose frame has another page counts as connected, but has no window.
function hasUnsentText(frame = self) {
    const isInside = inner => inner && (inner === frame || inner !== self && isInside(inner.parent))
    return [...entered].some(([field, before]) =>
        field.isConnected && isInside(field.ownerDocument.defaultView) && !['', before].includes(valueOf(field)))
}

// The view is told at once, because a page that waits for a picture may not respond when it is closed.
function tellText() {
    tell('text', hasUnsentText())
}

// The first element of the path is the field, also inside a web component. Later, "defaultValue" may be useless: React
// keeps it equal to the text.
listen('beforeinput', event => {
    const [field] = event.composedPath()
    remember(field, valueOf(field))
}, true)
listen('input', event => {
    if (!event.isTrusted)
        return
    const [field] = event.composedPath()
    remember(field, isTick(field) ? !field.checked : field.defaultValue) // the value of a date that was picked
    tellText()
}, true)

// The engine's progress doesn't tell whether a page is visible: with a photo that never arrives, it may stay at 30 or
// reach 100 percent.
function whenPainted(callback) {
    new PerformanceObserver(callback).observe({ type: 'paint', buffered: true })
}

whenPainted(() => {
    tell('visible', location.href)
    tellText()
})

// A link doesn't replace the form, unless the page follows it with a script of its own, as for the next step of a form.
// Those scripts have run before. If one of them stops the click, the link replaces the form.
listen('click', event => {
    const link = event.composedPath().find(node => node.matches?.('a[href], area[href]'))
    if (!link || !event.isTrusted || event.defaultPrevented || link.isContentEditable)
        return
    const own = link.ownerDocument.defaultView
    const replaced = { _parent: own.parent, _top: self }[link.target] || frames[link.target] || own
    const leaves = /^http/.test(link.protocol) && !link.href.startsWith(own.location.href.split('#')[0] + '#')
    const target = link.getAttribute('target')
    // The second of two quick clicks may come before the target is restored.
    if (!leaves || target === '_blank' || !hasUnsentText(replaced))
        return
    // Only for this click: the text may be sent before the next one.
    link.target = '_blank'
    setTimeout(() => target === null ? link.removeAttribute('target') : link.target = target)
})
