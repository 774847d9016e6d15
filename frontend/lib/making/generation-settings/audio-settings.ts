import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'

/** What a person chooses once and finds again. */
const lasting = {
  model: SPEECH_MODEL,
  voiceId: 'English_Wiselady',
  pitch: 0,
  speed: 1,
  volume: 1,
  bitrate: 128_000,
  /** 1 is mono, 2 stereo. */
  channel: 1,
  /** "auto" leaves it to the model. */
  emotion: 'auto',
  sampleRate: 32_000,
  /** The language that the voice should speak best. */
  languageBoost: false as string | boolean,
  subtitleEnable: false,
  englishNormalization: false,
  pronunciationDict: null as Record<string, unknown> | null,
  loudnessNormalization: { enabled: true, targetLoudness: -18, targetRange: 8, targetPeak: -0.5 },
  voiceName: '',
  accuracy: 75,
  needNoiseReduction: false,
  needVolumeNormalization: false,
  previewText: 'Hello, this is a preview of my custom voice!',
  audioFormat: 'mp3',
  soundEffectPrompt: 'Car tires screech as they accelerate in a drag race',
  backgroundMusicPrompt: 'intense car race',
  asmrMode: false,
  /** Read as 10 when missing. */
  soundDuration: undefined as number | undefined,
  /** Read as true when missing. */
  preserveSpeech: undefined as boolean | undefined,
}

/** What belongs to one request. */
const passing = {
  text: '',
  voiceFile: '',
  lyrics: '',
  songFile: '',
  musicPrompt: '',
  videoUrl: '',
  selectedTemplateIds: [] as string[],
}

export type AudioGenerationSettings = typeof lasting & typeof passing

export const lastingAudioFields = Object.keys(lasting)

export const DEFAULT_AUDIO_GENERATION_SETTINGS: AudioGenerationSettings = { ...lasting, ...passing }
