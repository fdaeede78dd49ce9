// Runs in each web page of the app together with fields.js. It tells the web view about the user's text, so that the view
// can follow it until the platform has accepted it.

// The engine's progress doesn't tell whether a page is visible: with a photo that never arrives, it may stay at 30 or
// reach 100 percent.
function whenPainted(callback) {
    new PerformanceObserver(callback).observe({ type: 'paint', buffered: true })
}

whenPainted(() => {
    tell('visible', location.href)
    tellUnsentText()
})

// The page can be used, but may still be loading. Before the first paint, a slow style sheet doesn't hide anything yet.
addEventListener('DOMContentLoaded', () => whenPainted((_, observer) => {
    observer.disconnect()
    findRestoredText()
    tell('ready', isSignInPage(), hasFilledText(), hasMistake())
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

function valueOf(field) {
    if (isTick(field))
        return field.checked
    if (field.options)
        return JSON.stringify([...field.selectedOptions].map(({ value }) => value))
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
    return [...document.querySelectorAll(':read-write')]
        .filter(field => isWork(field) && isShown(field) && !isTick(field) && valueOf(field).trim())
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
        tell('typed')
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

// The view calls this function if the page has the address of a form whose text the platform has refused. An error can
// have the same address, and to go back to the text would then lose it. The engine only knows the status of a page once
// all its pictures have arrived, so the page requests itself again.
async function findForm() {
    try {
        const { ok } = await fetch(location.href, { redirect: 'manual' })
        if (ok)
            tell('form', true)
    } catch { // the page's own rules may forbid it
        tell('form', false)
    }
}

// Some platforms keep a form during the sign-in. The next page then sends it, without a touch of the user.
let isTouched = false
for (const touch of ['pointerdown', 'keydown'])
    listen(touch, ({ isTrusted }) => isTouched ||= isTrusted, true)
listen('formdata', () => tell('submitted', !(isTouched || isSignInPage())))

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
