/*
 * Edits the list of shots held in the video settings as `klingMultiPrompt`. The editor keeps no
 * copy of its own: typing, choosing a duration, adding and removing each build a new array and
 * pass it to one `write` function, which stores it, and the next render draws the rows from the
 * store. A row is known by its place in the array, so an edit replaces the entry at that place.
 * Without a video settings store nothing is drawn.
 */
import { Plus, X } from 'lucide-react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  KLING_SHOT_DURATION_OPTIONS,
  parseKlingShotDuration,
} from '@/frontend/lib/making/generation-settings/kling-shots'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { withKlingShots } from '@/frontend/lib/making/generation-settings/video-rules'
import { emptyShot, type KlingShotPrompt } from '@/frontend/lib/making/generation-settings/video-settings'

/** What happens in each shot of a clip, and for how long. */
export function KlingShotsField() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  if (!store) return null
  const shots = store.settings.klingMultiPrompt

  /** A single shot stays one of several to come, or its own text would close this editor. */
  const write = (next: KlingShotPrompt[]) =>
    store.actions.change((current) => ({ ...withKlingShots(current, next), klingPromptMode: 'multi' }))

  return (
    <LabeledField label={copy('Shots')}>
      <ol className="flex flex-col gap-2">
        {shots.map((shot, place) => (
          // oxlint-disable-next-line react/no-array-index-key -- A shot is its place in the clip.
          <li key={place} className="flex items-start gap-2">
            <ShotFields
              number={place + 1}
              shot={shot}
              onChange={(changes) => write(shots.with(place, { ...shot, ...changes }))}
            />
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              aria-label={copy('Remove shot')}
              title={copy('Remove shot')}
              disabled={shots.length === 1}
              onClick={({ currentTarget }) => {
                // The button goes with its shot: whoever uses the keyboard goes on writing.
                const row = currentTarget.closest('li')
                // Rows are keyed by place, so after a removal React keeps this row for the shot
                // that moves up and drops the last row. With three shots, removing the second
                // keeps the focus in row 2, which then shows the former third; removing the third
                // moves it to row 2.
                const next = row?.nextElementSibling ? row : row?.previousElementSibling
                next?.querySelector('textarea')?.focus()
                // Written after the focus has moved, while the rows still stand as they were
                // searched. The last remaining shot can't get here, as its button is disabled.
                write(shots.toSpliced(place, 1))
              }}
            >
              <X aria-hidden />
            </StudioButton>
          </li>
        ))}
      </ol>
      <StudioButton size="sm" className="mt-2" onClick={() => write([...shots, emptyShot()])}>
        <Plus aria-hidden />
        {copy('Add shot')}
      </StudioButton>
    </LabeledField>
  )
}

interface ShotFieldsProps {
  /**
   * Counts from 1 and serves the labels only; the place in the array is one less.
   */
  number: number
  shot: KlingShotPrompt
  /**
   * Carries just the keys that changed. The parent spreads them over the shot, so a new prompt
   * leaves the duration as it was.
   */
  onChange: (changes: Partial<KlingShotPrompt>) => void
}

/**
 * Returns its two inputs without a wrapper, so that they lie directly in the row's flex layout
 * beside the remove button.
 */
function ShotFields({ number, shot, onChange }: ShotFieldsProps) {
  const copy = useStudioCopy()
  const name = copy('Shot {0} prompt', number)
  return (
    <>
      <Textarea
        aria-label={name}
        placeholder={name}
        value={shot.prompt}
        onChange={(event) => onChange({ prompt: event.target.value })}
        className="min-w-0 flex-1"
      />
      <Select
        value={String(parseKlingShotDuration(shot.duration))}
        onValueChange={(duration) => onChange({ duration })}
      >
        <SelectTrigger aria-label={copy('Shot {0} duration', number)} className="w-20">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {KLING_SHOT_DURATION_OPTIONS.map((seconds) => (
            <SelectItem key={seconds} value={seconds}>
              {seconds}s
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </>
  )
}
