import { text } from '@/frontend/lib/language/text'

interface VoiceOption {
  value: string
  label: string
}

/** Stands for every voice that isn't in the list. */
export const OTHER_VOICE = 'Custom'

/** The speakers that come with the speech model. Their names are the same in every language. */
export const SPEECH_VOICE_OPTIONS: readonly VoiceOption[] = [
  { value: OTHER_VOICE, label: 'Custom' },
  { value: 'Wise_Woman', label: 'Wise Woman' },
  { value: 'Friendly_Person', label: 'Friendly' },
  { value: 'Inspirational_girl', label: 'Inspirational' },
  { value: 'Deep_Voice_Man', label: 'Deep Voice' },
  { value: 'Calm_Woman', label: 'Calm Woman' },
  { value: 'Casual_Guy', label: 'Casual Guy' },
  { value: 'Lively_Girl', label: 'Lively Girl' },
  { value: 'Patient_Man', label: 'Patient Man' },
  { value: 'Young_Knight', label: 'Young Knight' },
  { value: 'Determined_Man', label: 'Determined' },
  { value: 'Lovely_Girl', label: 'Lovely Girl' },
  { value: 'Decent_Boy', label: 'Decent Boy' },
  { value: 'Imposing_Manner', label: 'Imposing' },
  { value: 'Elegant_Man', label: 'Elegant' },
  { value: 'Abbess', label: 'Abbess' },
  { value: 'Sweet_Girl_2', label: 'Sweet Girl' },
  { value: 'Exuberant_Girl', label: 'Exuberant' },
]

/** How a voice speaks. Without one, the model follows the words. */
export const SPEECH_EMOTION_OPTIONS: readonly VoiceOption[] = [
  { value: 'auto', label: text('Auto') },
  { value: 'neutral', label: text('Neutral') },
  { value: 'happy', label: text('Happy') },
  { value: 'sad', label: text('Sad') },
  { value: 'angry', label: text('Angry') },
  { value: 'fearful', label: text('Fearful') },
  { value: 'disgusted', label: text('Disgusted') },
  { value: 'surprised', label: text('Surprised') },
]
