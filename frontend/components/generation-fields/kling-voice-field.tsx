/*
 * Lets someone pick a Kling voice from a list or paste any voice id, with a label and a
 * description around both. The two inputs share the one voiceId that the parent holds: either
 * calls onChange, and the new value comes back to both as a prop. The list puts the person's saved
 * voices before the stock ones.
 */
import { useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { filterCustomVoicesByProvider } from '@/frontend/lib/universes/custom-voices'
import { useCustomVoices } from '@/frontend/lib/universes/use-custom-voices'

/** Stands for no voice inside the list, which takes no empty values. */
const noVoice = '__none__'

interface KlingVoiceFieldProps {
  voiceId: string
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
  const own = filterCustomVoicesByProvider(customVoices, 'kling')
  // An error wins over loading. With neither, this is falsy and the description falls back to the
  // hint.
  const state = error
    ? copy('Error loading saved voice IDs: {0}', error)
    : loading && copy('Loading saved voice IDs...')
  // Only the list is disabled while saved voices load, so an id can be pasted meanwhile. A saved
  // voice without a name is told apart by the last eight characters of its id: 'abc123456789' is
  // listed with '23456789'.
  return (
    <LabeledField label={copy('Voice ID')} htmlFor={id} description={state || hint}>
      <div className="grid gap-2 sm:grid-cols-2">
        <Select
          value={voiceId || (isOptional ? noVoice : '')}
          disabled={loading}
          onValueChange={(choice) => onChange(choice === noVoice ? '' : choice)}
        >
          <SelectTrigger id={id}>
            <SelectValue placeholder={placeholder} />
          </SelectTrigger>
          <SelectContent>
            {isOptional && <SelectItem value={noVoice}>{copy('None')}</SelectItem>}
            {own.map((voice) => (
              <SelectItem key={voice.id} value={voice.voice_id}>
                {voice.name || copy('Custom Voice ({0})', voice.voice_id.slice(-8))}
              </SelectItem>
            ))}
            {stock.map((stockVoice) => (
              <SelectItem key={stockVoice} value={stockVoice}>
                {stockVoice}
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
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
