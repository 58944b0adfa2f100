// Stands in for the chat widget: the elements that the application looks for, and no conversation.
document.body.insertAdjacentHTML(
  'beforeend',
  `<div id="chat-widget">
    <div class="sc-header"><div></div><div></div></div>
    <div class="sc-closed-icon"></div>
  </div>`,
);
