/*
 * Edits one string of audio notes through three kinds of control: preset selects, a field for
 * spoken words, and a field for the whole text. Each control reads its part out of value and
 * writes back a complete new string, so a change in one shows up in the others once the host
 * passes the new value down. No copy of the notes is kept here. Typing reports through onChange
 * alone; leaving a text field or choosing a preset also commits.
 */
import { type ReactNode, useId } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { decodeSpokenWords, readLabeledLine } from '@/frontend/lib/making/prompts/audio-direction'
import {
  AUDIO_DIRECTION_PRESETS,
  chooseAudioPreset,
  writeSpokenWords,
} from '@/frontend/lib/making/prompts/audio-direction-presets'
import { cn } from '@/frontend/lib/styling/cn'

interface AudioDirectionFieldsetProps {
  /** Free lines, and lines such as "Music: …". */
  value: string
  onChange: (value: string) => void
  /** Hears each choice, and each text once its field is left. */
  onCommit?: (value: string) => void
  disabled?: boolean
  hint?: string
}

/** Directs the sound of a clip: its voice, music and effects, and the words that are spoken in it. */
export function AudioDirectionFieldset({
  value,
  onChange,
  onCommit,
  disabled = false,
  hint,
}: AudioDirectionFieldsetProps) {
  const copy = useStudioCopy()
  const id = useId()
  // Commits the new notes directly, because value still holds the old ones until the host renders
  // again.
  const choose = (notes: string) => {
    onChange(notes)
    onCommit?.(notes)
  }
  // Runs on blur, by which time value holds what was typed, provided the host stores each
  // onChange. It also fires when a field is left unchanged.
  const commit = () => onCommit?.(value)
  return (
    <fieldset disabled={disabled} className={cn('flex min-w-0 flex-col gap-5', disabled && 'opacity-60')}>
      <legend className="sr-only">{copy('Audio direction')}</legend>
      {hint && <p className="text-ui-13 text-ink-2">{hint}</p>}
      <div className="grid grid-cols-[repeat(auto-fit,minmax(10rem,1fr))] gap-3">
        {AUDIO_DIRECTION_PRESETS.map((group) => (
          <AudioPresetSelect
            key={group.line}
            group={group}
            chosen={readLabeledLine(value, group.line)}
            onChoose={(words) => choose(chooseAudioPreset(value, group.line, words))}
            disabled={disabled}
          />
        ))}
      </div>
      <LargeField
        id={`${id}-words`}
        label={
          <>
            {copy('Spoken words')} <span className="font-normal text-ink-2">{copy('(optional)')}</span>
          </>
        }
        help={copy(
          'Only these words should be spoken. Shot directions and editing feedback are instructions, not dialogue.',
        )}
      >
        <Textarea
          id={`${id}-words`}
          aria-describedby={`${id}-words-help`}
          rows={2}
          maxLength={1500}
          value={decodeSpokenWords(readLabeledLine(value, 'Spoken words'))}
          placeholder={copy('Exact voiceover or dialogue, in the language to speak…')}
          onChange={(event) => onChange(writeSpokenWords(value, event.target.value))}
          onBlur={commit}
          className="min-h-0"
        />
      </LargeField>
      <LargeField
        id={`${id}-prompt`}
        label={copy('Audio prompt')}
        help={copy(
          'Presets fill this prompt. Edit it freely. Voiceover and music are generated with the video; wording and timing can vary by model.',
        )}
      >
        <Textarea
          id={`${id}-prompt`}
          aria-describedby={`${id}-prompt-help`}
          rows={4}
          maxLength={4000}
          value={value}
          placeholder={copy('Describe the sound, instruments, tempo, vocal delivery, language, and timing…')}
          onChange={(event) => onChange(event.target.value)}
          onBlur={commit}
        />
      </LargeField>
    </fieldset>
  )
}

/**
 * Stands in the select for words that match no preset. It is offered only while such words are
 * present, and as a disabled option, so it can be displayed without being a choice of its own.
 */
const custom = '__custom__'

function AudioPresetSelect({
  group: { label, presets },
  chosen,
  onChoose,
  disabled,
}: {
  group: (typeof AUDIO_DIRECTION_PRESETS)[number]
  /**
   * The words now on this group's line of the notes; an empty string selects "No preference".
   */
  chosen: string
  onChoose: (words: string) => void
  disabled: boolean
}) {
  const copy = useStudioCopy()
  const id = useId()
  // With presets "soft piano" and "drums", a line edited by hand to "slow drums" is custom, while
  // "drums" selects its preset. The comparison is exact, so a difference in case or spacing also
  // makes it custom.
  const isCustom = chosen !== '' && !presets.some(({ words }) => words === chosen)
  return (
    <div className="flex min-w-0 flex-col gap-2">
      <Label htmlFor={id}>{copy(label)}</Label>
      <PlainSelect
        id={id}
        value={isCustom ? custom : chosen}
        options={[
          { value: '', label: copy('No preference') },
          ...(isCustom ? [{ value: custom, label: copy('Custom'), disabled: true }] : []),
          ...presets.map((preset) => ({ value: preset.words, label: copy(preset.label) })),
        ]}
        disabled={disabled}
        onChange={onChoose}
      />
    </div>
  )
}

/**
 * Puts a label above a large input and a help text below it. The caller must give the input the
 * same id and point its aria-describedby at that id plus "-help", since the input comes in as
 * children and is not wired up here.
 */
function LargeField({
  id,
  label,
  help,
  children,
}: {
  id: string
  label: ReactNode
  help: string
  children: ReactNode
}) {
  return (
    <div className="flex flex-col gap-2">
      <Label htmlFor={id}>{label}</Label>
      {children}
      <p id={`${id}-help`} className="text-ui-12 text-ink-2">
        {help}
      </p>
    </div>
  )
}
