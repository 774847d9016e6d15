/*
 * Turns model identifiers into names that people can read and takes provider namespaces out of
 * text. `publicModelName` strips the leading namespaces first, then splits the rest into words and
 * looks each one up in `displayWords`. `removeProviderMentions` works on whole sentences and
 * leaves the remaining words untouched. Both draw on the same list of namespaces.
 */
import { defaultUpscalerModel } from '@/settings/models'

/** Providers whose namespace is dropped from a model's identifier before people see it. */
const providerNamespaces = [
  'fal-ai/',
  'blackforestlabs/',
  'openai/',
  defaultUpscalerModel.slice(0, defaultUpscalerModel.indexOf('/') + 1),
  'kwaivgi/',
  'bytedance/',
  'mirelo-ai/',
  'veed/',
  'google/',
  'anthropic/',
]

/**
 * `\b` keeps `notveed/x` whole, as no word begins at its `veed/`. The namespaces go in unescaped,
 * so one with a special character such as a dot would match more than itself.
 */
const providerMention = new RegExp(`\\b(?:${providerNamespaces.join('|')})`, 'gi')

/** Words of model names that plain capitalising would get wrong. */
const displayWords = new Map([
  ['v4', '4'],
  ['o3', 'O3'],
  ['v3', 'V3'],
  ['h3', 'H3'],
  ['hd', 'HD'],
  ['ai', 'AI'],
  ['gpt', 'GPT'],
  ['pro', 'Pro'],
  ['fast', 'Fast'],
  ['max', 'Max'],
  ['turbo', 'Turbo'],
  ['flux', 'Flux'],
  ['kling', 'Kling'],
  ['veo', 'Veo'],
  ['minimax', 'MiniMax'],
  ['seedance', 'Seedance'],
  ['nano', 'Nano'],
  ['banana', 'Banana'],
  ['image', 'image'],
  ['video', 'video'],
  ['to', 'to'],
  ['text', 'text'],
  ['reference', 'reference'],
  ['edit', 'edit'],
])

export function stripModelProvider(model: string): string {
  const name = model.trim()
  // Only the name is lowered, so entries of the list must be in lower case to be found.
  const namespace = providerNamespaces.find((candidate) => name.toLowerCase().startsWith(candidate))
  // Calls itself until no namespace leads: `fal-ai/fal-ai/x` becomes `fal-ai/x`, then `x`.
  return namespace ? stripModelProvider(name.slice(namespace.length)) : name
}

export function removeProviderMentions(text: string): string {
  return text.replace(providerMention, '')
}

/** `fal-ai/kling-video/v3/pro/image-to-video` reads "Kling video V3 Pro image to video". */
export function publicModelName(model: string | null | undefined): string {
  // Dots do not split, so `gpt-5.6-terra` keeps its "5.6". A word that is not in the map gets a
  // capital first letter and keeps the rest as it is.
  return stripModelProvider(model ?? '')
    .split(/[/\-_\s]+/)
    .filter(Boolean)
    .map((word) => displayWords.get(word.toLowerCase()) ?? word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ')
}
