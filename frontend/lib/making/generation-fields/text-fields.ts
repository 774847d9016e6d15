/*
 * Lists the fields of the form for generating text, each with a test that decides from the current
 * model whether it is shown. GPT models get the image pickers, and those of them that do not
 * reason also get the sampling sliders. Reasoning models get verbosity and reasoning effort
 * instead of temperature and sampling. The token budget is there for any model. The order of the
 * array matters, because the form follows it.
 */
import { text } from '@/frontend/lib/language/text'
import type {
  TextGenerationSettings,
  TextSettingsStore,
} from '@/frontend/lib/making/generation-settings/text-settings'
import { isGptModel, isReasoningTextModel } from '@/frontend/lib/making/models/text-models'
import { primaryTextImage, textImages } from '@/frontend/lib/making/pick-targets/all-targets'
import { type FieldBlock, single } from './generation-field'

type TextBlock = FieldBlock<TextSettingsStore>

const isGpt = ({ model }: TextGenerationSettings) => isGptModel(model)
/**
 * Does not check for GPT, so verbosity and reasoning effort depend on this answer alone.
 */
const isReasoning = ({ model }: TextGenerationSettings) => isReasoningTextModel(model)
/**
 * Guards top P and both penalties. A model must be GPT and must not reason, so a model from
 * another family sees temperature but none of these three.
 */
const isSampling = (settings: TextGenerationSettings) => isGpt(settings) && !isReasoning(settings)

/**
 * Shared by verbosity and reasoning effort, so a level added here turns up in both. Reasoning
 * effort puts none before these and xhigh after them, which makes five choices from lowest to
 * highest.
 */
const levels = [
  { value: 'low', label: text('Low') },
  { value: 'medium', label: text('Medium') },
  { value: 'high', label: text('High') },
]

/** All fields of texts, in the order in which a form shows them. */
export const textFields: readonly TextBlock[] = [
  single({
    key: 'text-images',
    section: 'media',
    shows: isGpt,
    label: text('Image'),
    hint: text(
      'Optional: Provide one or more images for GPT-5 vision. Images are priced as (width px * height px)/750 input tokens.',
    ),
    control: { kind: 'media', target: textImages, size: 'sm' },
  }),
  single({
    key: 'primary-text-image',
    section: 'media',
    shows: isGpt,
    label: text('Primary Image'),
    hint: text('Optional: Primary image URL for GPT-5 vision tasks.'),
    control: { kind: 'media', target: primaryTextImage, size: 'sm' },
  }),
  single({
    key: 'max-tokens',
    section: 'controls',
    // The one field in this list that does not depend on the model.
    shows: () => true,
    label: text('Max Tokens'),
    hint: text('Token budget for the response (1024-4096).'),
    control: {
      kind: 'slider',
      min: 1024,
      max: 4096,
      step: 1024,
      suffix: text('tok'),
      // Uses its own read and write instead of a setting name, because the value has to be rounded
      // on its way into the store.
      read: ({ maxTokens }) => maxTokens,
      // Keeps the budget a whole number, whatever fraction a slider may hand over: 2047.6 is
      // stored as 2048. With a step of 1024 the slider's stops are 1024, 2048, 3072 and 4096.
      write: ({ updateMaxTokens }, tokens) => updateMaxTokens(Math.round(tokens)),
    },
  }),
  single({
    key: 'temperature',
    section: 'controls',
    // Wider than isSampling on purpose of the condition: models outside the GPT family keep this
    // slider, and only reasoning hides it.
    shows: (settings) => !isReasoning(settings),
    label: text('Temperature'),
    hint: text('Controls randomness (0.0-1.0). Higher = more creative.'),
    control: {
      kind: 'slider',
      min: 0,
      max: 1,
      step: 0.1,
      setting: 'temperature',
    },
  }),
  single({
    key: 'top-p',
    section: 'controls',
    isAdvanced: true,
    shows: isSampling,
    label: text('Top P'),
    hint: text('Nucleus sampling (0.1-1.0). Lower = more focused.'),
    control: {
      kind: 'slider',
      min: 0.1,
      max: 1,
      step: 0.1,
      setting: 'topP',
    },
  }),
  single({
    key: 'presence-penalty',
    section: 'controls',
    isAdvanced: true,
    shows: isSampling,
    label: text('Presence Penalty'),
    hint: text('Encourages new topics (-2.0 to 2.0).'),
    control: {
      kind: 'slider',
      min: -2,
      max: 2,
      step: 0.1,
      setting: 'presencePenalty',
    },
  }),
  single({
    key: 'frequency-penalty',
    section: 'controls',
    isAdvanced: true,
    shows: isSampling,
    label: text('Frequency Penalty'),
    hint: text('Reduces repetition (-2.0 to 2.0).'),
    control: {
      kind: 'slider',
      min: -2,
      max: 2,
      step: 0.1,
      setting: 'frequencyPenalty',
    },
  }),
  single({
    key: 'verbosity',
    section: 'controls',
    isAdvanced: true,
    shows: isReasoning,
    label: text('Verbosity'),
    hint: text('Controls response detail for GPT-6 Luna.'),
    control: {
      kind: 'choice',
      options: levels,
      setting: 'verbosity',
    },
  }),
  single({
    key: 'reasoning-effort',
    section: 'controls',
    isAdvanced: true,
    shows: isReasoning,
    label: text('Reasoning Effort'),
    hint: text(
      'Reasoning budget for GPT-5.6 text generation. Higher values can improve complex outputs but may cost more.',
    ),
    control: {
      kind: 'choice',
      options: [
        { value: 'none', label: text('None') },
        ...levels,
        { value: 'xhigh', label: 'XHigh', isName: true },
      ],
      setting: 'reasoningEffort',
    },
  }),
]
