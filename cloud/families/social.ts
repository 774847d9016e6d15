/*
 * Lists the one channel that a user can publish to, made from the user alone, and publishes a
 * film, giving the outcome back under `youtube`.
 */
import type { SocialPostAnswer } from '@/frontend/lib/sharing/social-post'
import type { RouteGroup } from '../records/family'
import { localChannel, publish } from '../social/publish'

/** Publishing finished films. */
export const social: RouteGroup = {
  routes: [
    { method: 'GET', path: '/social/accounts', run: ({ user }) => [localChannel(user)] },
    {
      method: 'POST',
      path: '/social/post',
      runAsync: async (call): Promise<SocialPostAnswer> => ({ youtube: await publish(call) }),
    },
  ],
}
