/*
 * Lets signed-in people change their name, picture and password, or delete their account. The
 * routes work in place on the person and on the world's passwords and pictures. Changing the
 * password and deleting the account both ask for the current password, and compare it before
 * anything is changed.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { accountOf } from './accountOf.ts';
import { formBody, jsonBody, maybeEmptyText, type SignedInEnv, signedIn } from './contract.ts';

const pictureTypes = ['image/jpeg', 'image/png', 'image/gif', 'image/webp'];
/**
 * A file of exactly 5242880 bytes still passes, as the check below refuses larger ones.
 */
const largestPictureBytes = 5 * 1024 * 1024;

/** Passwords arrive as they were typed, blanks included. */
const password = z.string().refine((text) => text.trim() !== '', 'Expected a password');

/** What a person changes about their own account. */
export const ownAccount = new Hono<SignedInEnv>()
  .patch('/me', signedIn, jsonBody(z.strictObject({ name: maybeEmptyText })), (context) => {
    const { name } = context.req.valid('json');
    // The schema lets an empty name through, so that it gets this answer, which says which field
    // is meant.
    if (name === '')
      return context.json({ detail: [{ msg: 'A name is needed.', loc: ['body', 'name'] }] }, 422);
    context.var.me.name = name;
    return context.json(accountOf(context.var.me));
  })

  .post('/me/avatar', signedIn, formBody(z.strictObject({ file: z.file() })), async (context) => {
    const { world, me } = context.var;
    const { file } = context.req.valid('form');
    if (!pictureTypes.includes(file.type))
      return context.json({ detail: 'unsupported_image_type' }, 400);
    if (file.size > largestPictureBytes) return context.json({ detail: 'avatar_too_large' }, 400);
    // A new address for each picture: browsers keep showing the old one under the same.
    const id = randomUUID();
    // The bytes are read and stored before the person gets the new address, so the address doesn't
    // lead to a picture that isn't there yet.
    world.pictures.set(id, { type: file.type, bytes: await file.arrayBuffer() });
    me.avatar_url = `/uploads/pictures/${id}`;
    return context.json(accountOf(me));
  })

  .post(
    '/change-password',
    signedIn,
    jsonBody(z.strictObject({ current_password: password, new_password: z.string().min(8) })),
    (context) => {
      const { world, me } = context.var;
      const { current_password, new_password } = context.req.valid('json');
      if (world.passwords.get(me.id) !== current_password)
        return context.json({ detail: 'invalid_password' }, 400);
      world.passwords.set(me.id, new_password);
      // Choosing a new password also fulfils a demand to change it.
      me.mustChangePassword = false;
      return context.json({ status: 'changed' });
    },
  )

  .delete('/me', signedIn, jsonBody(z.strictObject({ password })), (context) => {
    const { world, me } = context.var;
    if (world.passwords.get(me.id) !== context.req.valid('json').password)
      return context.json({ detail: 'invalid_password' }, 400);
    // Comes after the password check, so an admin with a wrong password gets invalid_password and
    // not this answer.
    if (me.is_admin) return context.json({ detail: 'admin_cannot_self_delete' }, 403);
    // indexOf goes by identity, so this needs the very object that world.people holds. With a copy
    // it would give -1, and splice would remove the last person.
    world.people.splice(world.people.indexOf(me), 1);
    world.passwords.delete(me.id);
    return context.body(null, 204);
  });
