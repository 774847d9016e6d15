/*
 * Holds the share dialog's state and sends films to YouTube or TikTok. Everything is filed under a
 * key of platform and film, so several posts and forms live side by side. `open` chooses the film
 * and fills its form, `change` edits it and keeps a draft, and `submit` starts a mutation that
 * stores the thumbnail, posts the film, clears the form and records the share. Which posts are
 * under way is read from the query client's mutation cache, so it is known also to a page opened
 * later.
 */
import { type Mutation, useMutation, useMutationState, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { type FinalCut, useRecordFinalCutShare } from '@/frontend/lib/films/cuts/use-final-cuts'
import { composeThumbnail } from '@/frontend/lib/films/sharing/compose-thumbnail'
import { postFilm } from '@/frontend/lib/films/sharing/post-film'
import {
  buildSocialPostPayload,
  newSharePost,
  platformNames,
  type SharePostData,
  type ShareThumbnail,
} from '@/frontend/lib/films/sharing/share-form'
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { orderOnce } from '@/frontend/lib/making/generations/order-once'
import { useTempUpload } from '@/frontend/lib/media/media-operations'

/** What the tab says of the last post. */
export interface ShareStatus {
  text: string
  /** Where the film can be seen. */
  address?: string
}

/**
 * One film on one platform, the unit that forms, drafts and posts are counted by.
 */
interface SharedFilm {
  finalCut: FinalCut
  platform: SocialPlatform
}

export type FinalCutSharing = ReturnType<typeof useFinalCutSharing>

const platforms = ['youtube', 'tiktok'] as const

/**
 * The film "second" on YouTube gives "youtube second"; the same film on TikTok has a key, and so a
 * form, of its own.
 */
const keyOf = ({ finalCut, platform }: SharedFilm) => `${platform} ${finalCut.id}`

/**
 * What a submission takes with it. Later edits to the form don't reach a post that has started.
 */
interface Post extends SharedFilm {
  form: SharePostData
  accountId: string
}

/**
 * Finds the unfinished posts in the cache, both for the busy buttons and for the check in
 * `submit`; the mutation below must carry the same key.
 */
const postsUnderWay = { mutationKey: ['post a film'], status: 'pending' } as const
const postedKey = ({ state }: Mutation) => keyOf(state.variables as Post)

/** Publishing the films of a movie. Several can be on their way at once, also while their page is left. */
export function useFinalCutSharing(
  { universeId, projectId }: { universeId: string; projectId: string },
  finalCuts: readonly FinalCut[],
) {
  const copy = useStudioCopy()
  // Drafts of all movies share one store, so the movie is part of the name, as in "u/m/youtube
  // second".
  const wordsOf = (key: string) => `${universeId}/${projectId}/${key}`
  // Only the key is kept. The film is looked up in the current list at each render, so one that
  // leaves the list closes the dialog.
  const [shownKey, setShownKey] = useState<string>()
  const client = useQueryClient()
  /** What was written for each film stays until it is published, also beyond this page. */
  const [forms, setForms] = useState<Readonly<Record<string, SharePostData | undefined>>>({})
  const underWay = useMutationState({ filters: postsUnderWay, select: postedKey })
  /** Accepted by the platform, which tells only when asked whether they are published. */
  const [pending, setPending] = useState<ReadonlySet<string>>(new Set())
  const [status, setStatus] = useState<ShareStatus>()
  const { mutateAsync: uploadTempFile } = useTempUpload()
  const { mutateAsync: recordShare } = useRecordFinalCutShare('movie')

  // The list goes on while the dialog is open: a film is measured, or published again.
  const shown = platforms
    .flatMap((platform) => finalCuts.map((finalCut): SharedFilm => ({ finalCut, platform })))
    .find((film) => keyOf(film) === shownKey)
  const postData = shownKey === undefined ? undefined : forms[shownKey]

  // Puts crop and headline into one image and uploads it for the post to refer to. Whatever fails
  // on the way, the user reads one message, and the real failure goes along as its cause.
  const storeThumbnail = async ({ url, crop, headline }: ShareThumbnail): Promise<string> => {
    try {
      const blob = await composeThumbnail(url, crop, headline)
      return (await uploadTempFile({ blob, filename: 'cropped-thumbnail.jpg' })).url
    } catch (failure) {
      console.error('Failed to generate cropped thumbnail:', failure)
      throw new Error(text('Could not prepare your thumbnail. Choose an available image and try again.'), {
        cause: failure,
      })
    }
  }

  // The order matters: anything that throws before the platform has answered leaves form and draft
  // as they were, and they are cleared only afterwards.
  const post = async (film: Post) => {
    const { finalCut, platform, form, accountId } = film
    const key = keyOf(film)
    // Only a YouTube post carries a thumbnail, so for TikTok none is composed or uploaded.
    const thumbnailUrl = platform === 'youtube' && form.thumbnail ? await storeThumbnail(form.thumbnail) : ''
    // The film is the order, not its words: those may be mended before it is sent again.
    const result = await orderOnce([key, accountId], (order) =>
      postFilm({
        idempotency_key: order,
        connection_id: accountId,
        ...buildSocialPostPayload(platform, finalCut.file_url, thumbnailUrl, form),
      }),
    )
    // YouTube has the film from then on: sent once more, it would be published twice.
    if (!result.success && platform === 'tiktok') {
      // Form, draft and dialog stay, since the same button must be pressed again to ask for the
      // status. A new set is made because React wouldn't notice a change to the old one.
      setPending((keys) => new Set(keys).add(key))
      setStatus({ text: copy(result.message || 'Submitted to TikTok. Check status to continue.') })
      return
    }
    // A TikTok film that was pending until now has been published.
    setPending((keys) => without(keys, key))
    // The dialog may show another film by now.
    setShownKey((now) => (now === key ? undefined : now))
    // Emptied rather than removed; `open` fills it anew.
    setForms((all) => ({ ...all, [key]: undefined }))
    forgetUnsavedForm(wordsOf(key))
    const warning = result.warning && copy(result.warning)
    if (warning) toast.warning(warning, { shownFor: 15_000 })
    const posted = result.success
      ? copy('Successfully posted to {0}!', platformNames[platform])
      : copy('Submitted to {0}. The video will appear there soon.', platformNames[platform])
    setStatus({ text: warning ? `${warning} ${posted}` : posted, address: result.post_url })
    // The film is out by now, so a failure here is only logged. If it were thrown, `onError` would
    // tell the user that sharing had failed.
    await recordShare({
      universeId,
      projectId,
      finalCutId: finalCut.id,
      share: {
        platform,
        connection_id: accountId,
        share_url: result.post_url,
        share_id: result.share_id,
      },
    }).catch((failure: unknown) =>
      console.error('Video published, but could not record its share link:', failure),
    )
  }
  const { mutate } = useMutation({
    mutationKey: postsUnderWay.mutationKey,
    mutationFn: post,
    // The form isn't touched, so the user can send the same words again.
    onError(failure) {
      console.error('Error posting to social media:', failure)
      toast.error(copy(humanizeError(failure, text('Could not share this video. Please try again.'))))
    },
  })

  return {
    shown,
    postData,
    status,
    clearStatus: () => setStatus(undefined),
    isSharing: (finalCut: FinalCut, platform: SocialPlatform) =>
      underWay.includes(keyOf({ finalCut, platform })),
    isPending: shownKey !== undefined && pending.has(shownKey),
    open: (finalCut: FinalCut, platform: SocialPlatform) => {
      const key = keyOf({ finalCut, platform })
      // A draft left from before wins over a fresh form.
      const written = unsavedForm(wordsOf(key)) as SharePostData | undefined
      setForms((all) => ({ ...all, [key]: written ?? newSharePost(finalCut, platform, copy) }))
      setShownKey(key)
    },
    close: () => setShownKey(undefined),
    change: (changes: Partial<SharePostData>) => {
      if (shownKey === undefined || !postData) return
      const form = { ...postData, ...changes }
      // Kept at each change, so the words outlast this page.
      keepDraft(wordsOf(shownKey), form)
      setForms((all) => ({ ...all, [shownKey]: form }))
    },
    submit: (accountId: string) => {
      if (!shown || !postData) return
      // The cache is asked directly because `underWay` is as old as the last render: a second
      // press before the next one would slip past it.
      const isUnderWay = client
        .getMutationCache()
        .findAll(postsUnderWay)
        .map(postedKey)
        .includes(keyOf(shown))
      if (!isUnderWay) mutate({ ...shown, form: postData, accountId })
    },
  }
}

/**
 * Gives a new set and leaves the old one alone, as React state requires. A key that isn't in it
 * does no harm.
 */
function without(keys: ReadonlySet<string>, key: string): ReadonlySet<string> {
  return new Set([...keys].filter((other) => other !== key))
}
