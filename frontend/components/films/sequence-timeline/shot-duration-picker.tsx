/*
 * Offers the lengths of a shot's video model as radio rows, or a line of text while there is no
 * model to ask. A capability from the caller goes first; otherwise the shot's preferences name a
 * model, which is then sought in the loaded list. The choice only goes to onChange, and the marked
 * row follows the seconds passed in.
 */
import {
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
} from '@/frontend/components/ui/dropdown-menu'
import type { MovieAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { VideoModelCapability } from '@/frontend/lib/films/shots/shot-generation'
import { useShotGenerationPreferences } from '@/frontend/lib/films/shots/use-direct-shot'
import { useDirectShotVideoCapabilities } from '@/frontend/lib/films/shots/use-shot-generation'
import { modelDurationOptions } from '@/frontend/lib/films/takes/generation-choices'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ShotDurationPickerProps extends MovieAddress {
  shotId: string
  seconds: number
  /** Of the model that is being chosen for this shot, where that is known. */
  capability?: VideoModelCapability
  onChange: (seconds: number) => void
}

/** The lengths that the shot’s video model can make, as rows of a menu. */
export function ShotDurationPicker({
  shotId,
  seconds,
  capability: given,
  onChange,
  ...movie
}: ShotDurationPickerProps) {
  const copy = useStudioCopy()
  const preferences = useShotGenerationPreferences(movie.universeId, movie.projectId, shotId)
  const models = useDirectShotVideoCapabilities()
  // Preferences that name no model fall back to the first one in the list.
  const wanted = preferences.data?.generation_model || models.data?.[0]?.model
  // Waits for the preferences even if the models are there already, as the first model would
  // otherwise show up briefly in place of the chosen one.
  const capability = given ?? (preferences.data && models.data?.find(({ model }) => model === wanted))

  if (!capability) {
    // A failure is told before anything else. If both answers are there and still nothing matched,
    // the wanted model is not in the list.
    const hasFailed = preferences.isError || models.isError
    const isKnown = preferences.data && models.data
    return (
      <p role="status" className="px-2 py-1.5 text-ui-13 text-ink-2">
        {hasFailed
          ? copy('Could not load durations')
          : copy(isKnown ? 'Selected model unavailable' : 'Loading durations…')}
      </p>
    )
  }
  // A current length that the model can't make gets a disabled row on top, so the group still has
  // a row for its value: with 3 seconds and lengths of 4 and 8, "3s — unsupported" comes first.
  const lengths = modelDurationOptions(capability)
  return (
    <>
      <DropdownMenuLabel>{capability.label}</DropdownMenuLabel>
      <DropdownMenuRadioGroup value={seconds} onValueChange={(next: number) => onChange(next)}>
        {!lengths.includes(seconds) && (
          <DropdownMenuRadioItem value={seconds} disabled>
            {copy('{0}s — unsupported', seconds)}
          </DropdownMenuRadioItem>
        )}
        {lengths.map((length) => (
          <DropdownMenuRadioItem key={length} value={length}>
            {length}s
          </DropdownMenuRadioItem>
        ))}
      </DropdownMenuRadioGroup>
    </>
  )
}
