// Runs in each web page of the app, hidden from the page's own scripts. It reports to the web view with messages
// of the console, and the view calls its functions.

// Listens in the page and its frames, as editors are often frames. The engine itself doesn't run this script in
// frames that the page fills with a script of its own. Frames of other servers are out of reach.
const listeners = []

function listen(...listener) {
    listeners.push(listener)
    addEventListener(...listener)
}

function findFrame({ target }) {
    if (!target.contentDocument)
        return
    target.contentDocument.addEventListener('load', findFrame, true)
    listeners.forEach(listener => target.contentWindow.addEventListener(...listener))
}

document.addEventListener('load', findFrame, true)

// The engine's progress doesn't tell whether a page is visible: with a photo that never arrives, it may stay at 30 or
// reach 100 percent.
function whenPainted(callback) {
    new PerformanceObserver(callback).observe({ type: 'paint', buffered: true })
}

whenPainted(() => {
    console.info('visible: ' + location.href)
    tellUnsentText()
})

// The page can be used, but may still be loading. Before the first paint, a slow style sheet doesn't hide anything yet.
addEventListener('DOMContentLoaded', () => whenPainted((_, observer) => {
    observer.disconnect()
    findRestoredText()
    console.info('ready: ' + JSON.stringify([isSignInPage(), workFields().length > 0, hasFilledText(), hasMistake()]))
}))

// Text that the user has typed and not sent. Ticked answers count as text, too. Drawn signatures and entries of lists
// don't.

const typed = new Map() // the fields that the user has changed, with their value before

function isTick(field) {
    return field.type === 'checkbox' || field.type === 'radio'
}

// Nobody misses what they have searched for, or the code of a sign-in. Ticks outside of forms often open menus or
// select rows.
function isWork(field) {
    if (field.closest('[type=search], [role=search], form[method=get i], [autocomplete=one-time-code]'))
        return false
    return field.isContentEditable || field.matches('textarea, input') && (field.form || !isTick(field))
}

function isShown(field) {
    return field.getClientRects().length && getComputedStyle(field).visibility === 'visible'
}

// Error pages can have hidden fields, too.
function workFields() {
    return [...document.querySelectorAll(':read-write, [type=checkbox], [type=radio]')]
        .filter(field => isWork(field) && isShown(field))
}

function valueOf(field) {
    if (isTick(field))
        return field.checked
    return field.isContentEditable ? field.textContent.trim() : field.value
}

function remember(field, before) {
    if (isWork(field) && !typed.has(field))
        typed.set(field, before)
}

// A sign-in page asks for an account and its password in one form, and has no field for a remark. Many other pages have
// a hidden window for a new password, or ask for the password as a signature. Inside web components, neither the
// password nor the remark is found.
function isSignInPage() {
    const shown = (selector, place = document) => [...place.querySelectorAll(selector)].filter(isShown)
    const account = 'input:not([type]), [type=text], [type=email], [type=tel]'
    const isEditor = ({ contentDocument }) => contentDocument?.body?.isContentEditable
    return shown('[type=password]').some(({ form }) => shown(account, form ?? document).length) &&
        !shown('textarea, [contenteditable]').length && !shown('iframe').some(isEditor)
}

// Looks into a window and its frames.
function hasUnsentText(frame = self) {
    const isInside = inner => inner && (inner === frame || inner !== self && isInside(inner.parent))
    const isUnsent = ([field, before]) =>
        field.isConnected && isInside(field.ownerDocument.defaultView) && !['', before].includes(valueOf(field))
    return [...typed].some(isUnsent) && !isSignInPage()
}

// Whether the platform has answered a text with this page, which contains it. If it has refused the text, links must
// not replace the page, and the user may only have to select something before they send it again. If it has saved the
// text, the page can look the same. The text therefore only counts as unsent if the page marks a mistake.
let isAnswer = false

function hasFilledText() {
    return [...document.querySelectorAll('textarea')].some(({ value }) => value.trim())
}

function filledFields() {
    return workFields().filter(field => !isTick(field) && valueOf(field).trim())
}

// Yii, Laravel and Django mark it like this.
function hasMistake() {
    const marks = document.querySelectorAll('[aria-invalid=true], .is-invalid, .has-error, .errorlist')
    return [...marks].some(mark => isShown(mark) && mark.offsetHeight) && filledFields().length > 0
}

function keepText(isRefused) {
    isAnswer = true
    if (isRefused)
        filledFields().forEach(field => typed.set(field, ''))
    tellUnsentText()
}

// The engine neither keeps nor restores the text of forms and fields with autocomplete="off". They lose this attribute
// when the user types, and when the view returns to their text. If a page itself goes back to its form, for example
// because it has saved the text, the form is still empty.
function allowAutocomplete(page) {
    page.querySelectorAll('[autocomplete=off i]').forEach(field => field.removeAttribute('autocomplete'))
}

// The view is told while the user types, because a busy page may respond too late when it is closed.
function tellUnsentText() {
    if (isAnswer || hasUnsentText())
        console.info('typed')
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
    allowAutocomplete(field.ownerDocument)
    tellUnsentText()
}, true)

function findFields(page) {
    return [...page.querySelectorAll('select, input, textarea')]
}

const initial = new Map() // the fields that the engine can restore, with their values before it does so
addEventListener('DOMContentLoaded', () => findFields(document).forEach(field => initial.set(field, valueOf(field))))

// The engine restores the text of a form to which it returns. The page calls this as soon as it can be used, because a
// picture that never arrives would delay "pageshow".
function findRestoredText(page = document) {
    if (performance.getEntriesByType('navigation')[0].type !== 'back_forward')
        return
    findFields(page).forEach(field =>
        remember(field, initial.get(field) ?? (isTick(field) ? field.defaultChecked : field.defaultValue)))
    tellUnsentText()
}

listen('pageshow', ({ target }) => findRestoredText(target))

// The view calls this function when it returns to a refused text, before the engine restores the fields. The engine
// raises no events, but pages made with Vue or React only know what events tell them: they would show the text and send
// an empty one. Their scripts may run late. They are therefore told when the page has loaded, or at the first touch if
// a picture never arrives.
function awaitText() {
    allowAutocomplete(document)
    const events = ['pageshow', 'pointerdown']
    const tell = () => {
        events.forEach(event => removeEventListener(event, tell, true))
        tellRestoredFields()
    }
    events.forEach(event => addEventListener(event, tell, true))
}

function tellRestoredFields() {
    const isRestored = ([field, before]) => valueOf(field) !== before && (field.type !== 'radio' || field.checked)
    const restored = [...initial].filter(isRestored).map(([field]) => [field, valueOf(field)])

    // Some pages send their form after each change, but only the user may send it again.
    const stay = event => event.preventDefault()
    navigation.addEventListener('navigate', stay)
    restored.forEach(entry => enter(...entry))
    setTimeout(() => navigation.removeEventListener('navigate', stay))

    // The page may answer by filling the next list again, also later. The user's entry is then selected once more.
    const lists = new Map(restored.filter(([{ options }]) => options))
    const refilled = new MutationObserver(() => lists.forEach((value, list) => {
        if (list.value !== value && enter(list, value))
            lists.delete(list)
    }))
    refilled.observe(document, { childList: true, subtree: true })
    addEventListener('pointerdown', () => refilled.disconnect(), { capture: true, once: true })
}

// Changes a field as the user does. False if a list has no such entry.
function enter(field, value) {
    if (isTick(field)) {
        field.checked = !value
        field.click() // React ignores other events of ticks
        return true
    }
    if (field.options) {
        const option = [...field.options].find(option => option.value === value)
        if (!option)
            return false
        option.selected = true
    } else if (field.type !== 'file') {
        field.value = value
    }
    tellChange(field)
    return true
}

// Some platforms keep a form during the sign-in. The next page then sends it, without a touch of the user.
let isTouched = false
for (const touch of ['pointerdown', 'keydown'])
    listen(touch, ({ isTrusted }) => isTouched ||= isTrusted, true)
listen('formdata', () => console.info('automatic form: ' + !(isTouched || isSignInPage())))

// A link to another page doesn't replace the form, unless the page follows it with a script of its own, as for the next
// step of a form. Those scripts have run before. If one of them stops the click, the link replaces the form.
listen('click', event => {
    const link = event.composedPath().find(node => node.matches?.('a[href], area[href]'))
    if (!link || !event.isTrusted || event.defaultPrevented || link.isContentEditable)
        return
    const own = link.ownerDocument.defaultView
    const replaced = { _parent: own.parent, _top: self }[link.target] || frames[link.target] || own
    const leaves = /^http/.test(link.protocol) && link.href.split('#')[0] !== own.location.href.split('#')[0]
    if (leaves && (isAnswer && replaced === self || hasUnsentText(replaced)))
        link.target = '_blank'
})

// Input methods

listen('focusin', ({ target }) => console.info('input mode: ' + target.inputMode))
listen('focusout', () => console.info('input mode: '))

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
    console.info('list: ' + JSON.stringify([options.map(describe), options.indexOf(list.selectedOptions[0])]))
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
