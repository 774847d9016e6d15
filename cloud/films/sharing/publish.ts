/*
 * Turns a request into a stored post and answers with the address of its page. The account, title
 * and privacy are checked before any file is touched, then the film is looked up and the picture
 * copied. The record is written last, in one step, so a refusal on the way leaves no post behind.
 */
import { createReadStream } from 'node:fs'
import { ownFile, ownPicture, pathOfOwnFile } from '@/cloud/media/own-files'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Call } from '@/cloud/requests/family'
import type { SocialPostResult } from '@/frontend/lib/films/sharing/social-post'
import { text } from '@/frontend/lib/language/text'
import { localChannel } from './local-channel'

/** A film that was published on this machine. */
export interface Post {
  title: string
  description: string
  hashtags: string[]
  privacy: string
  /** Stored addresses. The record names both files, so they stay when the final cut goes. */
  video_url: string
  thumbnail_url?: string
  /**
   * The sender's `idempotency_key`, kept so that a repeated request finds the post it made before.
   */
  order_key?: string
}

export const postKind = 'socialPost'

export async function publish(call: Call): Promise<SocialPostResult> {
  const { body, store, request } = call
  const channel = localChannel(call)
  // A disconnected channel, another platform and another user's account all get the same answer.
  if (!channel || body.platform !== channel.platform || body.connection_id !== channel.id) {
    throw new Refusal(403, text('This account isn’t yours. Choose another one.'))
  }
  const title = sentText(body.title)
  if (!title) throw new Refusal(400, text('Give the video a title first.'))
  const privacy = sentText(body.privacy)
  if (!['public', 'unlisted', 'private'].includes(privacy)) {
    throw new Refusal(400, text('Choose who can watch the video.'))
  }
  // The type comes from the stored asset, not from the request. An address without an asset gives
  // undefined here and is refused along with pictures and other files.
  const film = findAssetByUrl(store, await ownFile(call, sentText(body.video_url)))
  if (film?.summary.type !== 'video') {
    throw new Refusal(422, text('A chosen file can’t be read as a video. Choose another one.'))
  }
  const thumbnail = sentText(body.thumbnail_url)
  const key = findSentText(body.idempotency_key)
  const post: Post = {
    title,
    description: sentText(body.description),
    hashtags: sentTexts(body.hashtags),
    privacy,
    video_url: film.url,
    thumbnail_url: thumbnail ? await copyOfPicture(call, thumbnail) : undefined,
    order_key: key,
  }
  // Whoever lost the answer may send it once more, with other words.
  const { id } = store.database.transaction(() => {
    // Lookup and write run in one synchronous transaction, after everything that has to be
    // awaited, so two sends with one key can't both find nothing and publish twice. Without a key,
    // a new post is made each time.
    const before = key && store.all(postKind).find(({ fields }) => fields.order_key === key)
    return before ? store.change(before, { ...post }) : store.create(postKind, { ...post })
  })
  return {
    success: true,
    post_url: `${request.protocol}://${request.host}/posts/${id}`,
    share_id: id,
    warning: text('Published on this machine only.'),
  }
}

/** The picture that was sent may be kept for a day only, or be deleted from its gallery. */
async function copyOfPicture(call: Call, address: string): Promise<string> {
  // `ownPicture` comes first: the file is opened by the key it returns, not by the address that
  // was sent.
  const { key } = await ownPicture(call, address)
  const copy = await call.media.save(createReadStream(pathOfOwnFile(call, key)), {
    prefix: 'images',
    userId: call.user.id,
    extension: key,
  })
  // Posts hold addresses with a leading slash, which the routes cut off again to get the key.
  return `/${copy.key}`
}
