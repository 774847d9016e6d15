/*
 * Derives the account a user can publish to from that user's own details, so nothing has to be
 * stored before someone connects or disconnects. The choice is kept in one record with
 * `is_connected`, which `localChannel` reads and `connectChannel` creates or changes.
 * `forgetShares` is a separate step that takes this platform's links off the final cuts.
 */
import type { Store } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import type { SocialShare } from '@/frontend/lib/films/cuts/use-final-cuts'
import type { SocialAccount } from '@/frontend/lib/films/sharing/social-post'

const platform = 'youtube'
const choiceKind = 'localChannel'

const storedChoice = (store: Store) => store.all(choiceKind)[0]

/** Outside accounts can't be connected here, so everybody has a channel on this machine, until they disconnect it. */
export function localChannel({ store, user }: Pick<Call, 'store' | 'user'>): SocialAccount | undefined {
  const choice = storedChoice(store)
  // Only a stored `false` hides the channel. With no record yet, the field reads as undefined and
  // the channel is there.
  if (choice?.fields.is_connected === false) return undefined
  const username = user.email.split('@')[0] ?? ''
  return { id: user.id, platform, username, displayName: user.name, created_at: choice?.updatedAt }
}

export function connectChannel(store: Store, isConnected: boolean): void {
  const choice = storedChoice(store)
  if (choice) store.change(choice, { is_connected: isConnected })
  else store.create(choiceKind, { is_connected: isConnected })
}

/** The films stay where they were published. */
export function forgetShares(store: Store): void {
  for (const film of store.all('finalCut')) {
    const shares = film.fields.social_shares as SocialShare[]
    const others = shares.filter((share) => share.platform !== platform)
    // Filtering can only shorten the list, so an equal length means nothing was dropped and the
    // film needs no write.
    if (others.length < shares.length) store.change(film, { social_shares: others })
  }
}
