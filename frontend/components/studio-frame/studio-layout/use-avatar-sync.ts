import { useEffect, useRef } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

/** Shows the profile's picture wherever the session's is shown. Each new picture changes the session once. */
export function useAvatarSync(avatar: string | null | undefined) {
  const { data, status, update } = useDesktopSession()
  const sessionImage = data?.user.image
  const applied = useRef<string>(undefined)

  useEffect(() => {
    if (status !== 'authenticated' || !avatar || avatar === applied.current) return
    applied.current = avatar
    if (avatar !== sessionImage) void update({ image: normalizeMediaUrl(avatar) || avatar })
  }, [avatar, sessionImage, status, update])
}
