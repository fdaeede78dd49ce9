// Runs beside restore.js, but among the page's own scripts, because only they see what they have added to a field. The
// question about a field is an event, and the answer is yes if it's canceled.
{
    // React and AngularJS mark each field, the others the field or an element around it. Svelte only marks the window.
    const marks = /^(__react(Fiber|InternalInstance)|_vnode|__vue|__k$|__ngContext__|__x$|_x_|__ko__)/
    const isMarked = element =>
        element && (Object.getOwnPropertyNames(element).some(name => marks.test(name)) || isMarked(element.parentElement))

    const answers = {
        managed: field => '__svelte' in window || field.matches('.ng-pristine, .ng-dirty') || isMarked(field),
        replaced: field => Object.hasOwn(field, 'value') // a widget shows another value than the engine has restored
    }
    for (const [question, isSo] of Object.entries(answers))
        addEventListener(question, event => isSo(event.target) && event.preventDefault(), true)
}
