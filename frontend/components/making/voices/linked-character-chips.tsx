/*
 * Shows the characters linked to a voice as a wrapping row of chips, each with a link to the
 * character's page and a button that takes the voice away. It holds no state: the list, the
 * failure flag and the id being unlinked come from the parent, and pressing the button just hands
 * the character to onUnlink.
 */
import { Users, X } from 'lucide-react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { Spinner } from '@/frontend/components/ui/spinner'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Character } from '@/frontend/lib/records/entity-records'

interface LinkedCharacterChipsProps {
  /** None until they have been read. */
  characters?: readonly Character[]
  /**
   * Looked at only while characters is undefined, so a list that is already there stays visible
   * even if a later read fails.
   */
  hasFailed?: boolean
  /** Whose link is being taken away. */
  unlinkingId?: string
  /**
   * Receives the whole character and not just an id, since finding the provider to unlink takes
   * both of its voice ids.
   */
  onUnlink: (character: Character) => void
}

export function LinkedCharacterChips({
  characters,
  hasFailed,
  unlinkingId,
  onUnlink,
}: LinkedCharacterChipsProps) {
  const copy = useStudioCopy()
  // Undefined and an empty list mean different things: the first gives the error or the skeleton,
  // the second says that no character is linked.
  if (!characters) {
    return hasFailed ? (
      <span className="text-ui-13 text-fault">{copy('Couldn’t load the characters')}</span>
    ) : (
      <Skeleton className="h-8 w-32 rounded-full" />
    )
  }
  if (characters.length === 0) {
    return <span className="text-ui-13 text-ink-2">{copy('No character yet')}</span>
  }
  return (
    <ul className="flex min-w-0 flex-wrap gap-1.5">
      {characters.map((character) => {
        const { id, name, universe_id: universeId, profile_image, focal_point } = character
        // Without an unlinkingId this is false for each chip; otherwise the matching chip alone is
        // disabled and shows the spinner.
        const isUnlinking = id === unlinkingId
        const unlink = copy('Unlink from {0}', name)
        return (
          <li key={id} className="flex max-w-full items-center rounded-full bg-ink/6 pr-1">
            <Link
              href={`/studio/universes/${universeId}/characters/${id}`}
              title={name}
              className="flex min-w-0 items-center gap-2 rounded-full p-0.5 pr-1.5 text-ui-13 hover:text-ink"
            >
              <span className="grid size-7 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ink-2">
                <FallbackImage
                  imageUrl={profile_image}
                  focalPoint={focal_point}
                  size={28}
                  fallback={<Users aria-hidden className="size-3.5" />}
                />
              </span>
              <span className="max-w-40 truncate">{name}</span>
            </Link>
            <SteadyButton
              type="button"
              title={unlink}
              aria-label={unlink}
              disabled={isUnlinking}
              onClick={() => onUnlink(character)}
              className="grid size-6 shrink-0 place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/10 hover:text-ink motion-reduce:transition-none"
            >
              {isUnlinking ? <Spinner size="xs" /> : <X aria-hidden className="size-3" />}
            </SteadyButton>
          </li>
        )
      })}
    </ul>
  )
}
