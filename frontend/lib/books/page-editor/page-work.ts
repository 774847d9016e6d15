import { isConflict } from '@/frontend/lib/api/request-error'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { givenFields, sameValue } from '@/frontend/lib/values/document-values'
import type { PageDocument } from './page-editor-state'
import { createPageEditor, type PageEditor, soundDocument } from './page-editor-store'
import type { PagesOnService, StoredPages } from './pages-on-service'

const quietPeriod = 1200

/** Somebody else has stored other pages. Nothing is saved until the person chooses whose to keep. */
export class PagesConflict extends Error {
  readonly stored: StoredPages

  constructor(stored: StoredPages) {
    super('These pages were changed somewhere else.')
    this.stored = stored
  }
}

export type PageWork = ReturnType<typeof beginPageWork>

/**
 * The work on the pages of one chapter or cover: the open document, and its saving. It sends only what was changed here,
 * and never replaces pages that nobody here has seen.
 */
export function beginPageWork(service: PagesOnService) {
  let editor: PageEditor | undefined
  /** What the service holds. It may or may not have taken fields that were sent without an answer, so they are missing. */
  let base: Partial<PageDocument> = {}
  /** Pages that the service may hold without anybody else having changed them. */
  let ownPages: ChapterPage[][] = []

  const autosave = createAutosave<PageDocument | undefined, string>(undefined, {
    save,
    isValid: (document) => document !== undefined,
    isConflict: (failure) => failure instanceof PagesConflict,
    delay: quietPeriod,
  })

  async function save(document: PageDocument | undefined, version = '') {
    if (!document) return version
    try {
      return await store(changesOf(base, document), version)
    } catch (failure) {
      if (!(failure instanceof PagesConflict)) console.error('Failed to autosave chapter:', failure)
      throw failure
    }
  }

  async function store(changes: Partial<PageDocument>, version: string): Promise<string> {
    if (Object.keys(changes).length === 0) return version
    try {
      const next = await service.save(changes, version)
      base = { ...base, ...changes }
      if (changes.pages) ownPages = [changes.pages]
      return next
    } catch (failure) {
      if (!isConflict(failure)) {
        if (changes.pages) ownPages.push(changes.pages)
        base = { ...base, ...Object.fromEntries(Object.keys(changes).map((field) => [field, undefined])) }
        throw failure
      }
      return storeOnTop(await service.read(), changes, version, failure)
    }
  }

  /** For a save that the service has refused because the chapter or book has changed meanwhile. */
  async function storeOnTop(
    stored: StoredPages,
    changes: Partial<PageDocument>,
    version: string,
    refusal: unknown,
  ): Promise<string> {
    if (stored.version === version) throw refusal
    const document = soundDocument(stored.document)
    const { pages } = document
    const known = ownPages.find((own) => isSameWritten(own, pages))
    if (changes.pages && !known) throw new PagesConflict({ document, version: stored.version })
    takeUnchanged({ ...document, pages: known ?? pages })
    const { pages: changed, ...others } = changes
    // Of pages whose answer was lost, nothing is left to send.
    const next = await store(changed === known ? others : changes, stored.version)
    // What was taken over is part of the document now, and stored already.
    void autosave.flush()
    return next
  }

  /** Shows what others have changed, and keeps what is unsaved here. */
  function takeUnchanged(stored: PageDocument) {
    if (!editor) return
    const unsaved = changesOf(base, editor.getState().document)
    editor.takeOver({ ...stored, ...unsaved })
    const fields = Object.keys(unsaved) as (keyof PageDocument)[]
    base = {
      ...editor.getState().document,
      ...Object.fromEntries(fields.map((field) => [field, stored[field]])),
    }
    if (base.pages) ownPages = [base.pages]
  }

  /** Puts what the service holds in place of the present document. Undo brings that back. */
  function take({ document, version }: StoredPages) {
    if (editor) editor.takeOver(document)
    else {
      editor = createPageEditor(document)
      editor.subscribe((state) => autosave.write(state.document))
    }
    const shown = editor.getState().document
    base = shown
    ownPages = [shown.pages]
    autosave.adopt(shown, version)
  }

  const readConflict = () => {
    const { status, failure } = autosave.read()
    return status === 'conflict' && failure instanceof PagesConflict ? failure.stored : undefined
  }

  return {
    ...autosave,
    /** None until the service has said what it holds. */
    readEditor: () => editor,
    /** For what was read anew. Where something is unsaved, the next save finds out what it means. */
    receive: (stored: StoredPages) => {
      editor?.handOverWords()
      const { status, version } = autosave.read()
      const isNews = !version || Date.parse(stored.version) > Date.parse(version)
      if (!editor || (status === 'saved' && isNews)) take(stored)
    },
    flush: async () => {
      editor?.handOverWords()
      return autosave.flush()
    },
    keepOwnPages: () => {
      const stored = readConflict()
      if (!stored) return
      takeUnchanged(stored.document)
      void autosave.keepOwn(stored.version)
    },
    takeStoredPages: () => {
      const stored = readConflict()
      if (stored) take(stored)
    },
  }
}

function changesOf(base: Partial<PageDocument>, document: PageDocument): Partial<PageDocument> {
  const { title, description, context, pages } = document
  return givenFields({
    title: title === base.title ? undefined : title,
    description: description === base.description ? undefined : description,
    context: sameValue(context, base.context) ? undefined : context,
    pages: pages === base.pages ? undefined : pages,
  })
}
