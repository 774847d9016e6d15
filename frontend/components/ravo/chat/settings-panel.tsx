/*
 * Offers the choice of Ravo's live voice in a side panel, reading it from `useAgent` and handing
 * each pick straight back, with no save step between. The options are the same list that
 * characters' voices use, with their hints translated on the way. An unset voice can't be picked,
 * so there is no case for clearing it.
 */
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAgent } from '@/frontend/lib/ravo/chat/use-agent'
import { CHARACTER_VOICE_OPTIONS, isCharacterVoice } from '@/frontend/lib/worlds/entity-forms/character-voice'
import { SidePanel } from './side-panel'

export function SettingsPanel() {
  const copy = useStudioCopy()
  const { ravoRealtimeVoice, setRavoRealtimeVoice } = useAgent()
  return (
    <SidePanel title={copy('Settings')} closeLabel={copy('Close settings')}>
      <LabeledField
        htmlFor="ravo-realtime-voice"
        label={copy('Live voice')}
        description={copy('OpenAI Realtime voice for Talk to Ravo. Applies on the next voice session.')}
      >
        <OptionalSelect
          id="ravo-realtime-voice"
          value={ravoRealtimeVoice}
          allowUnset={false}
          placeholder={copy('Select voice')}
          options={CHARACTER_VOICE_OPTIONS.map(({ value, label, hint }) => ({
            value,
            label,
            trailing: copy(hint),
          }))}
          onValueChange={(voice) => {
            // Narrows the select's value to a known voice; anything else is dropped and the
            // setting stays as it was.
            if (isCharacterVoice(voice)) setRavoRealtimeVoice(voice)
          }}
        />
      </LabeledField>
    </SidePanel>
  )
}
