/*
 * Draws the platform marks as one-path icons in the current text colour. They are hidden from
 * screen readers, so whatever holds one needs a label of its own.
 */
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'

/**
 * Paths are drawn for a 24 by 24 view box. The Record type makes a new platform without a path a
 * compile error.
 */
const shapes: Record<SocialPlatform, string> = {
  youtube:
    'M21.6 7.2a2.5 2.5 0 0 0-1.8-1.8C18.2 5 12 5 12 5s-6.2 0-7.8.4a2.5 2.5 0 0 0-1.8 1.8A26 26 0 0 0 2 12a26 26 0 0 0 .4 4.8 2.5 2.5 0 0 0 1.8 1.8c1.6.4 7.8.4 7.8.4s6.2 0 7.8-.4a2.5 2.5 0 0 0 1.8-1.8A26 26 0 0 0 22 12a26 26 0 0 0-.4-4.8ZM10 15V9l5.2 3Z',
  tiktok:
    'M16.5 3c.3 2.1 1.6 3.6 3.7 3.8v3a7 7 0 0 1-3.7-1.1v6.2a6 6 0 1 1-6-6l.9.1v3.2a2.9 2.9 0 1 0 2 2.7V3Z',
}

const PlatformIcon = ({ platform }: { platform: SocialPlatform }) => (
  <svg aria-hidden viewBox="0 0 24 24" fill="currentColor" className="size-4">
    <path d={shapes[platform]} />
  </svg>
)

export const YouTubeIcon = () => <PlatformIcon platform="youtube" />
export const TikTokIcon = () => <PlatformIcon platform="tiktok" />
