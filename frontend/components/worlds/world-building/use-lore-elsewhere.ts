import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { createKnownTexts } from '@/frontend/lib/autosave/known-texts'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { type FormRecord, useReadFormRecord } from '@/frontend/lib/worlds/entity-forms/use-form-record'

/** After that long, somebody else may have written in the same lore. */
const freshFor = 60_000

/** Of forms that were left, perhaps with words that couldn't be saved yet. */
const knownTexts = new Map<string, ReturnType<typeof createKnownTexts>>()

interface WrittenLore {
  kind: FormKind
  universeId: string
  record: FormRecord
  /** As the form shows it. */
  lore: string
  /** Whether the form has changed it. */
  isOwn: boolean
}

/**
 * Keeps what others store in a lore while somebody writes it here: the next save replaces theirs, so it waits beside
 * the form until a person decides.
 */
export function useLoreElsewhere({ kind, universeId, record, lore, isOwn }: WrittenLore) {
  const stored = record.description ?? ''
  const [known] = useState(() => knownTexts.get(record.id) ?? createKnownTexts(stored))
  useEffect(() => () => void knownTexts.set(record.id, known), [record.id, known])
  const [elsewhere, keep] = useKeptWords<{ text: string }>(`${kind}/${record.id}/lore elsewhere`)
  const lastRead = useRef(0)
  useEffect(() => void (lastRead.current = Date.now()), [])
  const read = useReadFormRecord(kind, universeId, record.id)

  const meet = (text: string) => {
    if (known.has(text)) return
    known.add(text)
    if (isOwn && text.trim() && text !== lore) keep({ text })
  }
  useLayoutEffect(() => meet(stored))

  return {
    elsewhere: elsewhere && { text: elsewhere.text, forget: () => keep(undefined) },
    /** Before the lore is sent. Whoever has stored another one since it was read loses nothing. */
    beforeSaving: async () => {
      if (Date.now() - lastRead.current > freshFor) {
        const { description } = await read()
        lastRead.current = Date.now()
        meet(description ?? '')
      }
      known.add(lore)
    },
  }
}
