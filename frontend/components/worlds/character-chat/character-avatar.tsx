/*
 * Shows a character's profile image, cut to a circle of `size` pixels, with a speech bubble handed
 * over as its fallback. The bubble has a fixed size and doesn't grow with the circle.
 */
import { MessageCircle } from 'lucide-react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import type { Character } from '@/frontend/lib/records/entity-records'

export function CharacterAvatar({ character, size }: { character: Character; size: number }) {
  return (
    <span
      style={{ width: size, height: size }}
      className="grid shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ink-2"
    >
      <FallbackImage
        imageUrl={character.profile_image}
        focalPoint={character.focal_point}
        size={size}
        fallback={<MessageCircle aria-hidden className="size-4" />}
      />
    </span>
  )
}
