// Stands in for the invisible captcha, which everybody passes. A widget whose element has left the
// page does not answer, and one that has answered needs a reset before it does so again.
{
  const widgets = [];
  const widgetOf = (id = 0) => {
    if (!widgets[id]) throw new Error(`There is no captcha widget ${id}`);
    return widgets[id];
  };
  const enterprise = {
    ready: (callback) => setTimeout(callback),
    render(container, { sitekey, action, callback }) {
      const element =
        typeof container === 'string' ? document.getElementById(container) : container;
      if (!element || !sitekey) throw new Error('A captcha widget needs an element and a key');
      if (widgets.some((widget) => widget.element === element)) {
        throw new Error('A captcha widget has been rendered in this element');
      }
      return widgets.push({ element, action, callback, answered: false }) - 1;
    },
    async execute(id) {
      const widget = widgetOf(id);
      if (!widget.element.isConnected || widget.answered) return;
      widget.answered = true;
      setTimeout(() => widget.callback(`captcha-${widget.action}-${Math.random()}`));
    },
    reset: (id) => void (widgetOf(id).answered = false),
  };
  window.grecaptcha = { enterprise };
}
