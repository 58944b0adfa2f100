/*
 * Keeps uploaded pictures in an array, where a picture's index is the last part of its address.
 * Nothing is removed from the array, so addresses stay valid while the process runs.
 */
import { type Area, answer, memberOf, refuse } from '../../area.ts';

/** The members' own pictures, kept in memory. */
export const pictures: Area = (app, world) => {
  const stored: File[] = [];

  app.post('/api/v1/crm/image.json', async (c) => {
    const member = memberOf(c, world);
    if (!member || member.guest) return refuse(c, 401, 'no-session', 'Please sign in again.');
    const headers = { 'Content-Type': c.req.header('Content-Type') ?? '' };
    // The Content-Type header carries the boundary by which `formData` splits the body, so it must
    // be handed on.
    const form = await new Response(await c.req.arrayBuffer(), { headers }).formData();
    const picture = form.get('data');
    if (!(picture instanceof File)) return refuse(c, 400, 'no-picture', 'No picture came along.');
    // `push` returns the new length, so the first picture gets index 0.
    const url = `/api/v1/crm/image/${stored.push(picture) - 1}`;
    member['images'] = { default: { url } };
    return answer(c, { url });
  });

  app.get('/api/v1/crm/image/:index', async (c) => {
    const picture = stored[Number(c.req.param('index'))];
    if (!picture) return refuse(c, 404, 'unknown-picture', 'We could not find this picture.');
    return c.body(await picture.arrayBuffer(), 200, { 'Content-Type': picture.type });
  });
};
