/*
 * Lets a Kling voice be picked from a list or pasted as an id. Both inputs are bound to the same
 * `voiceId`, so a voice picked from the list also fills the text box. Nothing is stored here: both
 * report through `onChange`, and the caller has to pass the new id back.
 */
import { useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { filterCustomVoicesByProvider } from '@/frontend/lib/making/voices/custom-voices'
import { useCustomVoices } from '@/frontend/lib/making/voices/use-custom-voices'

interface KlingVoiceFieldProps {
  voiceId: string
  /**
   * Gets an empty string when the box is cleared or "None" is picked. Pasted ids arrive without
   * surrounding spaces.
   */
  onChange: (voiceId: string) => void
  /** What to choose from besides the person's own voices. */
  stock?: readonly string[]
  /** Nobody has to speak. */
  isOptional?: boolean
  placeholder: string
  hint: string
}

/** A voice from the list, or any other by its id. */
export function KlingVoiceField(props: KlingVoiceFieldProps) {
  const { voiceId, onChange, stock = [], isOptional, placeholder, hint } = props
  const copy = useStudioCopy()
  const id = useId()
  const { customVoices, loading, error } = useCustomVoices()
  // A saved voice without a name is listed by the last eight characters of its id: "abcdefghijkl"
  // would show "efghijkl".
  const own = filterCustomVoicesByProvider(customVoices, 'kling')
  // An error goes before the loading note. With neither, this is false and the description falls
  // back to the hint.
  const state = error
    ? copy('Error loading saved voice IDs: {0}', error)
    : loading && copy('Loading saved voice IDs...')
  return (
    <LabeledField label={copy('Voice ID')} htmlFor={id} description={state || hint}>
      <div className="grid gap-2 sm:grid-cols-2">
        <PlainSelect
          id={id}
          placeholder={placeholder}
          value={voiceId}
          options={[
            ...(isOptional ? [{ value: '', label: copy('None') }] : []),
            ...own.map((voice) => ({
              value: voice.voice_id,
              label: voice.name || copy('Custom Voice ({0})', voice.voice_id.slice(-8)),
            })),
            ...stock.map((stockVoice) => ({ value: stockVoice, label: stockVoice })),
          ]}
          disabled={loading}
          onChange={onChange}
        />
        <Input
          aria-label={copy('Paste Kling voice ID')}
          placeholder={copy('Paste Kling voice ID')}
          autoComplete="off"
          value={voiceId}
          onChange={(event) => onChange(event.target.value.trim())}
        />
      </div>
    </LabeledField>
  )
}
