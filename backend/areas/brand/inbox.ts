/*
 * Lists the messages that the requester may see and opens single ones, with each text cut down to
 * the requested language. Both routes read `world.messages` and hide what is addressed to another
 * member.
 */
import { answer, type Area, idOf, memberOf, refuse } from '../../area.ts';
import { simplified } from '../../seeds/brand/simplified.ts';

/** Notices for everybody, and what a member alone is told. */
export const inbox: Area = (app, world) => {
  app.get('/api/v1/crm/message.json', (c) => {
    const member = memberOf(c, world);
    const { locale } = c.get('params');
    // A message without `memberId` is for everybody, also for requests without a session.
    const own = world.messages.filter(({ memberId }) => !memberId || memberId === member?.id);
    // The list leaves out the body, which comes only when a message is opened.
    return answer(
      c,
      own.map((message) => ({ ...inLanguage(message, locale), body: undefined })),
    );
  });

  for (const kind of ['notice', 'message']) {
    app.get(`/api/v1/crm/${kind}/:file`, (c) => {
      const wanted = Number(idOf(c));
      // Either id finds the message, whichever of the two addresses is used.
      const message = world.messages.find(({ id, noticeId }) => [id, noticeId].includes(wanted));
      const isOthers = message?.memberId && message.memberId !== memberOf(c, world)?.id;
      // Another member's message gets the same answer as one that does not exist.
      if (!message || isOthers)
        return refuse(c, 404, 'unknown-message', 'We could not find this message.');
      return answer(c, inLanguage(message, c.get('params')['locale']));
    });
  }
};

/** The application shows these texts as they come. */
function inLanguage(message: object, locale = 'en'): object {
  const texts = Object.entries(message).map(([name, value]) => {
    if (typeof value !== 'string') return [name, value];
    // "Hello|你好" holds both languages; a text without "|" serves for both. "zh" takes the second
    // part as it stands, other locales that begin with "zh" take it simplified.
    const [english, chinese = english] = value.split('|');
    if (!locale.startsWith('zh')) return [name, english];
    return [name, locale === 'zh' ? chinese : simplified(chinese)];
  });
  return Object.fromEntries(texts);
}
