/*
 * Holds the models that a person can choose for the chat, remembers the choice on the device and
 * describes what each costs. A stored choice is checked against the list when it is read, not when
 * it is saved, so a name that has left the list does no harm.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { AI_COST_MARKUP_MULTIPLIER } from '@/frontend/lib/making/pricing/price-fallbacks'
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

interface ChatModel {
  value: string
  label: string
  tier: string
  /** In place of a price. */
  description?: string
  /** Dollars per million tokens that are read and written. */
  listPrice?: { input: number; output: number }
}

/**
 * A model needs either a `listPrice` or a `description`. `auto` has no price of its own, as it may
 * use several models.
 */
export const chatModels: readonly ChatModel[] = [
  {
    value: 'auto',
    label: text('Auto'),
    tier: text('Recommended'),
    description: text(
      'GPT-6 Luna for simple chat. GPT-6.1 Terra for complex work. Charged for the models used.',
    ),
  },
  {
    value: 'gpt-6-luna',
    label: 'GPT-6 Luna',
    tier: text('Cheaper'),
    listPrice: { input: 0.1, output: 0.5 },
  },
  {
    value: 'gpt-6.1-terra',
    label: 'GPT-6.1 Terra',
    tier: text('Balanced model'),
    listPrice: { input: 1, output: 5 },
  },
  {
    value: 'gpt-6.2-sol',
    label: 'GPT-6.2 Sol',
    tier: text('Advanced model'),
    listPrice: { input: 2, output: 10 },
  },
]

const storageKey = 'ravo.chatModel'

/** What was chosen under the names of former models. */
const successors: Record<string, string> = {
  'gpt-5-mini': 'gpt-6-luna',
  'gpt-5.6-luna': 'gpt-6-luna',
  'gpt-5.6-terra': 'gpt-6.1-terra',
}

export function readChatModel(): string {
  const stored = readLocalStorage(storageKey) ?? ''
  // `Object.hasOwn` keeps a stored text such as `constructor` from finding something inherited.
  // `gpt-5-mini` becomes `gpt-6-luna`, while an empty or unknown name ends as `auto`.
  const chosen = Object.hasOwn(successors, stored) ? successors[stored] : stored
  return chatModels.find(({ value }) => value === chosen)?.value ?? 'auto'
}

export const saveChatModel = (value: string) => writeLocalStorage(storageKey, value)

/** What a model costs, or when it is used. */
export function describeChatModel({ listPrice, description = '' }: ChatModel, copy: StudioCopy): string {
  if (!listPrice) return copy(description)
  // List prices are raised by the markup before they are shown: with a multiplier of 2, prices of
  // 1 and 5 would read as 2 and 10 dollars.
  const dollars = (price: number) => formatDollars(price * AI_COST_MARKUP_MULTIPLIER, copy, 2)
  return copy('{0} in / {1} out per 1M', dollars(listPrice.input), dollars(listPrice.output))
}
