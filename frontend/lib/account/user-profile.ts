import { type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { text } from '@/frontend/lib/language/text'
import { changeRecord, readRecord, saidIn } from '../api/record-request'
import { defaultQueryOptions } from '../cache/default-query-options'
import { normalizeMediaUrl } from '../media/media-urls'
import { useDesktopSession } from '../session/desktop-session'
import { focalPointKey } from './user-focal-point'

export interface UserProfile {
  /** The picture in use, under its stored address. */
  avatar?: string | null
  /** The picture of the account that the user signs in with. */
  picture?: string | null
  /** Whether the picture in use is one that the user uploaded. */
  custom_picture?: boolean
}

const avatarPath = '/api/user/avatar'
const profileKey = ['user', 'me']

export function useUserProfile({ enabled = true } = {}) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useQuery({
    ...defaultQueryOptions,
    queryKey: profileKey,
    queryFn: () => readRecord<UserProfile>('/api/user/me', async () => 'Failed to load profile'),
    enabled: enabled && isSignedIn,
  })
}

export function useUploadAvatar() {
  const { update } = useDesktopSession()
  return useMutation({
    mutationFn(picture: File) {
      const body = new FormData()
      body.append('file', picture)
      const failure = saidIn(['error'], text('Failed to upload avatar'))
      return untilStored(changeRecord<UserProfile>(avatarPath, { method: 'POST', body, failure }))
    },
    async onSuccess(profile, _picture, _shown, { client }) {
      showProfile(client, profile)
      const image = normalizeMediaUrl(profile.avatar)
      if (image) await update({ image })
    },
  })
}

/** Goes back to the picture of the account that the user signs in with. */
export function useResetAvatar() {
  const { update } = useDesktopSession()
  return useMutation({
    mutationFn: () =>
      changeRecord<UserProfile>(avatarPath, {
        method: 'DELETE',
        failure: saidIn(['error'], text('Failed to reset avatar')),
      }),
    async onSuccess(profile, _nothing, _shown, { client }) {
      showProfile(client, profile)
      const image = normalizeMediaUrl(profile.avatar) || normalizeMediaUrl(profile.picture)
      await update({ image: image || undefined })
    },
  })
}

function showProfile(client: QueryClient, profile: UserProfile) {
  client.setQueryData(profileKey, profile)
  // Another picture has no focal point yet.
  void client.invalidateQueries({ queryKey: focalPointKey })
}
