// Stands in for Google's sign-in client: a button that signs in one account of Google's.
{
  // Drops the padding, as a JSON Web Token does. `btoa` throws on characters beyond Latin-1, so
  // the claims have to keep to those.
  const encode = (record) => btoa(JSON.stringify(record)).replace(/=+$/, '');
  let client;
  const credentialOf = ({ client_id: aud }) => {
    const claims = { iss: 'stand-in', aud, sub: 'google-1', name: 'Kay Ng' };
    // Header, claims and signature are each encoded and joined by dots, so a reader finds the
    // claims in the second part.
    return [{ alg: 'none' }, claims, 'unsigned'].map(encode).join('.');
  };
  const id = {
    initialize: (settings) => void (client = settings),
    renderButton(place, { width }) {
      const button = document.createElement('button');
      Object.assign(button, { type: 'button', textContent: 'Sign in with Google' });
      button.style.cssText = `width: ${width}px; height: 32px; border: 0; border-radius: 4px; text-align: center;
        background: #1a73e8; color: #fff; font: 500 14px system-ui; cursor: pointer`;
      // `client` is read at the press, so `initialize` must have run by then, and its latest
      // settings count.
      button.onclick = () => client.callback({ credential: credentialOf(client) });
      place.replaceChildren(button);
    },
  };
  window.google ??= {};
  window.google.accounts = { id };
}
