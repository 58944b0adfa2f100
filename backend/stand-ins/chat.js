// Stands in for the chat widget: a panel that opens and closes, and answers nothing.
{
  // The settings are read once, as the script runs, so the page has to set them before it loads
  // this. Without them the widget still appears, in English and open.
  const config = window.SSconfigwidget ?? {};
  const { header_title: title, primary_colour: colour, default_lang: language } = config;
  const [close, greeting, open] =
    language === 'zh_HK'
      ? ['關閉對話', '您好！有甚麼可以幫到您？', '開啟對話']
      : ['Close the chat', 'Hello! How can we help you?', 'Open the chat'];
  // In the styles, the `[hidden]` rule must stay after the one for `.sc-closed-icon`: both weigh
  // the same, and the icon's `display: grid` would otherwise beat the `hidden` attribute and keep
  // the icon in sight.
  document.body.insertAdjacentHTML(
    'beforeend',
    `<div id="chat-widget">
      <style>
        #chat-widget { position: fixed; z-index: 2000; right: 16px; bottom: 16px; font: 15px/1.4 system-ui, sans-serif; }
        #chat-widget .sc-panel { width: min(320px, calc(100vw - 32px)); border-radius: 16px; overflow: hidden; background: #fff; color: #222; box-shadow: 0 4px 24px #0004; }
        #chat-widget .sc-header { display: flex; align-items: center; justify-content: space-between; padding: 12px 8px 12px 16px; background: ${colour}; color: #fff; font-weight: 600; }
        #chat-widget button, #chat-widget .sc-closed-icon { border: 0; background: none; color: inherit; font: inherit; cursor: pointer; }
        #chat-widget .sc-header button { width: 40px; height: 32px; font-size: 20px; }
        #chat-widget p { width: fit-content; margin: 16px 16px 160px; padding: 8px 12px; border-radius: 12px; background: #eee; }
        #chat-widget .sc-closed-icon { display: grid; place-items: center; width: 56px; height: 56px; border-radius: 50%; background: ${colour}; color: #fff; font-size: 24px; }
        #chat-widget [hidden] { display: none; }
      </style>
      <div class="sc-panel" role="dialog" aria-label="${title}">
        <div class="sc-header"><div>${title}</div><button type="button" aria-label="${close}">×</button></div>
        <p>${greeting}</p>
      </div>
      <div class="sc-closed-icon" role="button" tabindex="0" aria-label="${open}">💬</div>
    </div>`,
  );
  const part = (selector) => document.querySelector(`#chat-widget ${selector}`);
  // Panel and icon are switched together, so one of the two is in view at any time.
  const show = (isOpen) => {
    part('.sc-panel').hidden = !isOpen;
    part('.sc-closed-icon').hidden = isOpen;
  };
  part('.sc-header button').addEventListener('click', () => show(false));
  part('.sc-closed-icon').addEventListener('click', () => show(true));
  // Just the value 'close' starts it closed; a missing or different state opens the panel.
  show(config.default_state !== 'close');
}
