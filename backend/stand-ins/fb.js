// Stands in for Facebook's sign-in client, whose window everybody confirms.
window.FB = {
  init({ appId }) {
    if (!appId) throw new Error('Facebook needs an app id');
  },
  login: (callback) =>
    setTimeout(() =>
      callback({
        status: 'connected',
        authResponse: { userID: 'facebook-102', accessToken: 'facebook-token' },
      }),
    ),
};
