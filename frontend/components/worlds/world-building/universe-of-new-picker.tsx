/*
 * Shows one of three things, depending on what useUniverseOfNew returned: an alert with a way to
 * try again, a link to create a universe, or the picker itself. It keeps no state, and a choice
 * goes straight back through place.choose.
 */
import { TextButton } from '@/frontend/components/writing/writer-frame/text-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { LoreUniversePicker } from './lore-universe-picker'
import type { useUniverseOfNew } from './use-universe-of-new'

/** Chooses the universe of a new record, or says what has to come first. */
export function UniverseOfNewPicker({ place }: { place: ReturnType<typeof useUniverseOfNew> }) {
  const copy = useStudioCopy()
  // Asked before hasNone, so that a failed load is told as such even if both are set.
  if (place.retry) {
    return (
      <span role="alert" className="flex items-center gap-1.5">
        {copy('Couldn’t load the universes')}
        <TextButton onClick={place.retry}>{copy('Try again')}</TextButton>
      </span>
    )
  }
  if (place.hasNone) {
    return (
      <Link href="/studio/universes/new" className="font-medium text-ink underline underline-offset-2">
        {copy('Create your first universe')}
      </Link>
    )
  }
  // With no universe chosen yet, the picker gets an empty string, so its value is a string from
  // the start.
  return (
    <LoreUniversePicker
      value={place.universe?.id ?? ''}
      onValueChange={place.choose}
      universes={place.universes}
    />
  )
}
