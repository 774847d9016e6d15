/*
 * Offers a voice list and a text input side by side for the same Kling voice id, without a visible
 * label or description. The caller has to supply those and to report a failed load, since the
 * error isn't read here. The value lives with the caller too, so a pick and a pasted id replace
 * each other.
 */
import { Input } from '@/frontend/components/ui/input'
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

interface KlingVoiceInputProps {
  /**
   * Goes to the list's trigger, so a label with this htmlFor belongs to the list; the text input
   * carries its own aria-label.
   */
  id: string
  voiceId: string
  onChange: (voiceId: string) => void
  /** What to choose from besides the person's own voices. */
  stock?: readonly string[]
  /** Nobody has to speak. */
  isOptional?: boolean
  placeholder: string
}

/** A voice from the list, or any other by its id. */
export function KlingVoiceInput(props: KlingVoiceInputProps) {
  const { id, voiceId, onChange, stock = [], isOptional, placeholder } = props
  const copy = useStudioCopy()
  const { customVoices, loading } = useCustomVoices()
  const own = filterCustomVoicesByProvider(customVoices, 'kling')
  // The text input trims on each change, so ' abc ' is passed on as 'abc'. Clearing it passes on
  // an empty text, which selects the None row if isOptional is set.
  return (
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
  )
}
