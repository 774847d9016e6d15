import type { PromptCamera } from './structured-prompts'

export interface EditedPrompt {
  scene?: string
  camera?: Partial<PromptCamera>
}

/** What pictures and clips do each in their own way. */
export interface PromptRules<Prompt extends EditedPrompt> {
  /** What a form shows of the host's record, also when there is none. */
  open: (stored?: Prompt | null) => Prompt
  compose: (prompt: Prompt) => string
  /** The scene that a text from outside leaves behind. */
  sceneAfterText: (scene: string, text: string) => string
  /** Tells texts of the composer from those of a person. */
  looksComposed?: (text: string) => boolean
  /** A host without a record is given an empty one at once. */
  fillsEmptyHost?: boolean
  /** The scene has a field elsewhere, and no text enters it. */
  isSceneApart?: boolean
}

/** What the host of a form holds at the moment. */
interface Host<Prompt> {
  record?: Prompt | null
  text?: string
}

/** A structured prompt in a form, between the person who edits it and the host that keeps it. */
export interface PromptEditing<Prompt extends EditedPrompt> {
  prompt: Prompt
  composed: string
  /** The person has a scene of their own: texts from outside leave it alone. */
  hasOwnScene: boolean
  /** What the host showed last, the record as JSON. */
  shown: { record?: string; text?: string }
  /** What the host was given and hasn't shown yet, the oldest first. */
  awaited: { records: readonly string[]; texts: readonly string[] }
  /** What this step gives the host. */
  handOver?: { prompt: Prompt; text?: string }
}

export interface PromptForm<Prompt extends EditedPrompt> {
  start: (host: Host<Prompt>) => PromptEditing<Prompt>
  edit: (editing: PromptEditing<Prompt>, changes: Partial<Prompt>) => PromptEditing<Prompt>
  clear: (editing: PromptEditing<Prompt>) => PromptEditing<Prompt>
  /** Takes over what came to the host from elsewhere. What only comes back changes nothing. */
  follow: (editing: PromptEditing<Prompt>, host: Host<Prompt>) => PromptEditing<Prompt>
}

export function promptEditing<Prompt extends EditedPrompt>(rules: PromptRules<Prompt>): PromptForm<Prompt> {
  type Editing = PromptEditing<Prompt>

  function start({ record, text = '' }: Host<Prompt>): Editing {
    const prompt = rules.open(record)
    const composed = rules.compose(prompt)
    const isOtherText = text.trim() !== '' && text !== composed && !rules.looksComposed?.(text)
    return {
      prompt,
      composed,
      // A stored scene that the text doesn't tell was written for itself.
      hasOwnScene: Boolean(record?.scene) && isOtherText,
      shown: record ? { record: JSON.stringify(record) } : {},
      awaited: { records: [], texts: [] },
    }
  }

  function edit(editing: Editing, changes: Partial<Prompt>): Editing {
    const prompt = { ...editing.prompt, ...changes }
    if (changes.camera) prompt.camera = { ...editing.prompt.camera, ...changes.camera }
    const hasOwnScene = editing.hasOwnScene || changes.scene !== undefined
    return give({ ...editing, hasOwnScene }, prompt, editing.composed)
  }

  const clear = (editing: Editing): Editing => give({ ...editing, hasOwnScene: false }, rules.open())

  const follow = (editing: Editing, host: Host<Prompt>): Editing =>
    followText(followRecord({ ...editing, handOver: undefined }, host.record), host)

  function followRecord(editing: Editing, stored?: Prompt | null): Editing {
    const record = JSON.stringify(stored ?? null)
    if (record === editing.shown.record) return editing
    const shown = { ...editing.shown, record }
    const awaited = { ...editing.awaited, records: afterEcho(editing.awaited.records, record) }
    if (editing.awaited.records.includes(record)) return { ...editing, shown, awaited }
    const prompt = rules.open(stored)
    const isSameScene = (prompt.scene ?? '') === (editing.prompt.scene ?? '')
    const hasOwnScene = Boolean(stored && prompt.scene) && (!isSameScene || editing.hasOwnScene)
    const next = { ...editing, shown, awaited, hasOwnScene }
    if (!stored && rules.fillsEmptyHost) return give(next, prompt)
    return { ...next, prompt, composed: rules.compose(prompt) }
  }

  function followText(editing: Editing, { record, text = '' }: Host<Prompt>): Editing {
    if (text === editing.shown.text) return editing
    const awaited = { ...editing.awaited, texts: afterEcho(editing.awaited.texts, text) }
    const next = { ...editing, awaited, shown: { ...editing.shown, text } }
    // Whoever writes "Mood: calm" into the text that the scene has followed so far is still writing the scene.
    const isSceneText = Boolean(editing.shown.text) && editing.shown.text === editing.prompt.scene
    const isOwnText =
      text === editing.composed ||
      editing.awaited.texts.includes(text) ||
      // Without a record the text is all there is, and counts whatever it looks like.
      Boolean(record && !isSceneText && rules.looksComposed?.(text))
    if (isOwnText || rules.isSceneApart || editing.hasOwnScene || !text.trim()) return next
    const scene = rules.sceneAfterText(editing.prompt.scene ?? '', text)
    if (scene === editing.prompt.scene) return next
    return give(next, { ...editing.prompt, scene }, text)
  }

  /** The host is spared the text that it has, since meanwhile somebody may have typed on in it. */
  function give(editing: Editing, prompt: Prompt, knownText?: string): Editing {
    const { shown, awaited } = editing
    const record = JSON.stringify(prompt)
    const composed = rules.compose(prompt)
    const isKnownText = composed === knownText
    if (isKnownText && record === JSON.stringify(editing.prompt)) return { ...editing, handOver: undefined }
    return {
      ...editing,
      prompt,
      composed,
      awaited: {
        records: expect(awaited.records, record, shown.record),
        texts: isKnownText ? awaited.texts : expect(awaited.texts, composed, shown.text),
      },
      handOver: isKnownText ? { prompt } : { prompt, text: composed },
    }
  }

  return { start, edit, clear, follow }
}

/** What is still to come. Hosts skip what was overtaken, and after something else nothing comes any more. */
function afterEcho(awaited: readonly string[], shown: string) {
  const place = awaited.indexOf(shown)
  return place < 0 ? [] : awaited.slice(place + 1)
}

/** A host shows nothing new when it is given what it has. Some never show a text at all: the list has an end. */
function expect(awaited: readonly string[], given: string, shown?: string) {
  return (awaited.at(-1) ?? shown) === given ? awaited : [...awaited, given].slice(-50)
}
