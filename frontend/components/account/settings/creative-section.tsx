/*
 * Gathers the settings for look and voice, and links to the prompt library and the custom voices.
 * Theme and voice aren't kept here: each control shows the value from its hook and hands the
 * choice straight back to that hook's setter, so there is no save button.
 */
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { useTheme } from '@/frontend/components/ui/theme-provider'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAgent } from '@/frontend/lib/ravo/chat/use-agent'
import { CHARACTER_VOICE_OPTIONS } from '@/frontend/lib/worlds/entity-forms/character-voice'
import { SettingsLinkButton } from './settings-link-button'
import { SettingsRow, SettingsSection } from './settings-section'

/**
 * The const assertion keeps each value a literal type such as 'dark'. Without it they would widen
 * to string, and the choices would no longer be tied to the three themes.
 */
const themeOptions = [
  { value: 'system', label: 'System' },
  { value: 'light', label: 'Light' },
  { value: 'dark', label: 'Dark' },
] as const

export function CreativeSection() {
  // The voice options are mapped during rendering because copy comes from this hook. Each option's
  // label and hint are translated there, and the hint becomes the option's title.
  const copy = useStudioCopy()
  const { theme, setTheme } = useTheme()
  // The hint tells people that a new voice applies from the next voice session, so a change here
  // isn't expected to be heard in one that is running.
  const { ravoRealtimeVoice, setRavoRealtimeVoice } = useAgent()
  return (
    <SettingsSection
      id="creative"
      title={copy('Creative')}
      blurb="How the studio looks and sounds, and the creative tools you keep."
    >
      <SettingsRow title={copy('Appearance')} hint="Follow your device, or choose a side.">
        <SegmentedControl
          label={copy('Appearance')}
          value={theme}
          options={themeOptions}
          onChange={setTheme}
        />
      </SettingsRow>
      <SettingsRow
        title={copy('Ravo’s voice')}
        hint="Used when you talk to Ravo. Applies from the next voice session."
      >
        <SegmentedControl
          label={copy('Ravo’s voice')}
          value={ravoRealtimeVoice}
          options={CHARACTER_VOICE_OPTIONS.map(({ value, label, hint }) => ({
            value,
            label: copy(label),
            title: copy(hint),
          }))}
          onChange={setRavoRealtimeVoice}
        />
      </SettingsRow>
      <SettingsRow title={copy('Prompt library')} hint="Prompts you’ve saved to reuse.">
        <SettingsLinkButton href="/studio/prompt-library" label={copy('Open the prompt library')} />
      </SettingsRow>
      <SettingsRow title={copy('Voices')} hint="Custom voices you can give to characters.">
        <SettingsLinkButton href="/studio/voice-ids" label={copy('Open voices')} />
      </SettingsRow>
    </SettingsSection>
  )
}
