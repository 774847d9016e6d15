import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { exchange } from '@/frontend/lib/api/exchange'
import { text } from '@/frontend/lib/language/text'
import { wait } from '@/frontend/lib/values/wait'
import type { CutFormat } from '../cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '../cut-editor/cut-editor-store'
import { showVersion } from '../cut-editor/load-cut'
import { cutPath, type SaveTarget } from '../cut-editor/save-cut-copy'
import type { CutExportQuote, ExportQuality } from './cut-export'
import { type CutExporter, exportSettings } from './cut-exporter'

/** Several settings are often changed in a row. */
const quietPeriod = 300

interface Quoted {
  /** What the price was asked for. */
  asked?: string
  quote?: CutExportQuote
  /** Why there is no price. */
  error?: string
}

/** What an export of the Cut as it is now would cost. It is asked for anew with everything that may change it. */
export function useExportQuote(exporter: CutExporter) {
  const { target } = exporter
  const quality = useStore(exporter, (exporting) => exporting.quality)
  const isWanted = useStore(
    exporter,
    ({ isOpen, isExporting, location, status }) =>
      isOpen && !isExporting && location === 'cloud' && status?.status !== 'complete',
  )
  const format = useCutEditorStore((editor) => editor.projectFormat)
  const edits = useCutEditorStore((editor) => editor.edits)
  const [attempt, setAttempt] = useState(0)
  const asked = `${edits}/${attempt}`
  const [quoted, setQuoted] = useState<Quoted>({})

  useEffect(() => {
    if (!isWanted) return undefined
    const asking = new AbortController()
    const { signal } = asking
    const ask = async () => {
      await wait(quietPeriod, signal)
      if (signal.aborted) return
      const answer = await askQuote({ target, format, quality, signal }).catch((reason: unknown) => ({
        error: reason instanceof QuoteFailure ? reason.message : text('Could not prepare the export price.'),
      }))
      if (!signal.aborted) setQuoted({ asked, ...answer })
    }
    void ask()
    return () => {
      asking.abort()
      setQuoted({})
    }
  }, [isWanted, target, format, quality, asked])

  // An edit makes a price old at once.
  const { quote, error }: Quoted = quoted.asked === asked ? quoted : {}
  return { quote, error, askAgain: () => setAttempt((attempt) => attempt + 1) }
}

class QuoteFailure extends Error {}

interface QuoteRequest {
  target: SaveTarget
  format: CutFormat
  quality: ExportQuality
  signal: AbortSignal
}

async function askQuote({ target, format, quality, signal }: QuoteRequest): Promise<Quoted> {
  if (!(await readCutEditor().flushAutosave(target.cutId))) {
    throw new QuoteFailure(text('Save the Cut before preparing its export price.'))
  }
  const body = { format, settings: exportSettings({ quality }) }
  const answer = await exchange(`${cutPath(target)}/export/quote`, { method: 'POST', body, signal })
  const quote = answer.ok ? ((await answer.json()) as CutExportQuote) : undefined
  // What somebody else has made of the Cut is shown before its film can be ordered.
  if (!quote || !(await showVersion(target, quote.cut_version))) {
    throw new QuoteFailure(text('Could not prepare the export price. Try again.'))
  }
  return { quote }
}
