/*
 * Offers the requests for listing, connecting and disconnecting the local channel, and for
 * publishing to it. Connecting and disconnecting only record a choice, which `localChannel`
 * consults for the list and `publish` before each post.
 */
import { notFound } from '@/cloud/records/refusal'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { expectOwnLink } from '@/cloud/requests/own-origin'
import type { SocialPostAnswer } from '@/frontend/lib/films/sharing/social-post'
import { connectChannel, forgetShares, localChannel } from './local-channel'
import { publish } from './publish'

/** Publishing finished films. */
export const social: RouteGroup = {
  routes: [
    { method: 'GET', path: '/social/accounts', run: (call) => [localChannel(call)].filter(Boolean) },
    {
      method: 'GET',
      path: '/social/youtube/auth',
      async runAsync({ store, request, reply }) {
        // A GET that changes something could be set off by a link on another site, so its origin
        // is checked before the choice is stored.
        expectOwnLink(request.headers)
        store.database.transaction(() => connectChannel(store, true))
        return reply.redirect('/studio/profile?social_connected=youtube#connections')
      },
    },
    { method: 'POST', path: '/social/accounts/:account/disconnect', run: disconnect },
    {
      method: 'POST',
      path: '/social/post',
      runAsync: async (call): Promise<SocialPostAnswer> => ({ youtube: await publish(call) }),
    },
  ],
}

function disconnect({ store, user, params }: Call) {
  // An account's id is its user's id, so any other id counts as unknown and nothing is changed.
  if (params.account !== user.id) throw notFound('account')
  connectChannel(store, false)
  forgetShares(store)
  return { revoked: true }
}
