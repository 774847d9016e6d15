import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { EXPANDED_PROMPT_HEIGHT_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { FilterChip } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { getPromptPlaceholder } from '@/frontend/lib/making/generations/prompt-card'
import {
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SFX_VIDEO_TO_AUDIO_MODEL,
  SPEECH_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { TraySection } from '../tray-section'
import { SpeechVoiceControls } from './speech-voice-controls'
import type { AudioStudioProps } from './studio-props'
import { WordCount } from './word-count'

/** How long the words for a model may be, where it has a limit. */
const longest = new Map([
  [SPEECH_MODEL, 10_000],
  [MUSIC_MODEL, 300],
  [VOICE_DESIGN_MODEL, 1000],
  [SFX_VIDEO_TO_AUDIO_MODEL, 2000],
])

/** What the words are called where others follow below them. */
const titles = new Map([
  [MUSIC_MODEL, text('Lyrics')],
  [VOICE_DESIGN_MODEL, text('Voice')],
])

/** The mark of songs in which nobody sings. The model wants lyrics all the same, and films rarely do. */
const unsung = '[Instrumental]'

/** The words that a model is given first: what is said or sung, or what is to be heard. */
export function AudioWords(props: AudioStudioProps) {
  const { store, isValid, isGenerating, onGenerate } = props
  const { setNsfwWarningAction } = useGenerationContext()
  const { settings, actions } = store
  const { model, asmrMode } = settings
  const [words, write] = wordsOf(props)
  const isUnsung = words.trim() === unsung
  const title = titles.get(model)
  const copy = useStudioCopy()
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: words,
    onChange: write,
    placeholder: getPromptPlaceholder('audio', model),
    maxLength: longest.get(model),
    className: title ? undefined : EXPANDED_PROMPT_HEIGHT_CLASS,
    ariaLabel: title,
    editorTitle: title,
    footerControls: (
      <>
        {model === SPEECH_MODEL && <SpeechVoiceControls store={store} />}
        {model === KLING_VIDEO_TO_AUDIO_MODEL && (
          <FilterChip active={asmrMode} label="ASMR" onClick={() => actions.updateAsmrMode(!asmrMode)} />
        )}
        {model === MUSIC_MODEL && (isUnsung || words.trim() === '') && (
          <FilterChip
            active={isUnsung}
            label={copy('Instrumental')}
            onClick={() => write(isUnsung ? '' : unsung)}
          />
        )}
        <PromptNsfwBadge text={words} setNsfwWarningAction={setNsfwWarningAction} />
        {model === MUSIC_MODEL && <WordCount text={words} most={300} />}
      </>
    ),
    onSubmit: () => {
      if (isValid && !isGenerating) void onGenerate()
    },
  })
  const box = (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
  return title ? <TraySection label={copy(title)}>{box}</TraySection> : box
}

/**
 * What is said and sung stands apart from the dialog's prompt: that describes voices, noises and the style of a song,
 * which a speech written before must not become.
 */
function wordsOf({
  store,
  template,
  setTemplateAction,
}: AudioStudioProps): [string, (words: string) => void] {
  const { settings, actions } = store
  if (settings.model === SPEECH_MODEL) return [settings.text, actions.updateText]
  if (settings.model === MUSIC_MODEL) return [settings.lyrics, actions.updateLyrics]
  return [template, setTemplateAction]
}
