/*
 * Shows the writing components, each holding its text or references in a state of its own. Edits
 * go through `onChange` into that state and come back as the new value. The editors have a second
 * column with the same value, so what an edit made of the text can be seen at once.
 */
import { useState } from 'react'
import { ChapterReferenceBar } from '@/frontend/components/writing/entity-references/chapter-reference-bar'
import { SceneScriptEditor } from '@/frontend/components/writing/panel-scripts/scene-script-editor'
import { SceneScriptView } from '@/frontend/components/writing/panel-scripts/scene-script-view'
import { TextEditor } from '@/frontend/components/writing/text-editor/text-editor'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { Section } from './section'

/**
 * Covers bold, a heading, a nested list and, in `<sigh>`, words in angle brackets that look like a
 * tag.
 */
const lore =
  'Mara grew up **below the harbour**.\n\n### What she owns\n\n- A lamp\n- A map\n  - torn\n\nShe said <sigh>.'

/**
 * `isRich` turns on Markdown and AI generation together. `first` counts only at the first render;
 * the `pre` shows the raw text with its line breaks.
 */
function Written({ name, isRich = false, first }: { name: string; isRich?: boolean; first: string }) {
  const [value, setValue] = useState(first)
  return (
    <Section title={name}>
      <div className="grid w-full grid-cols-2 gap-6">
        <TextEditor
          aria-label={name}
          richMarkdown={isRich}
          value={value}
          onChange={setValue}
          placeholder="Begin here."
          enableAIGeneration={isRich}
          className="rounded-surface bg-surface-1 p-4"
        />
        <pre data-value={name} className="text-ui-12 whitespace-pre-wrap text-ink-2">
          {value}
        </pre>
      </div>
    </Section>
  )
}

/**
 * Has text before the first panel, one panel with title and duration, and one with neither.
 */
const script =
  'Night. Rain on every roof.\n\n# Panel 1: The Row at dusk\nDuration: 7.5s\nMARA runs to the *old* mill.\nCUT TO: the lamp\n\n# Panel 2:\nIt rains.'

function Script() {
  const [value, setValue] = useState(script)
  return (
    <Section title="Panel script">
      <div className="grid w-full grid-cols-2 gap-6">
        <SceneScriptEditor value={value} onChange={setValue} showDurations />
        <SceneScriptView value={value} showDurations />
      </div>
    </Section>
  )
}

/**
 * The id is the name, so two calls with `Mara` make separate objects with equal ids.
 */
const named = (name: string) => ({ id: name, name })

function References() {
  // Mara is already referred to at the start, while Ilan and the mill are only on offer.
  const [context, setContext] = useState<SceneContext>({ characters: [named('Mara')], places: [], items: [] })
  return (
    <Section title="References">
      <ChapterReferenceBar
        context={context}
        onChange={setContext}
        characters={[named('Mara'), named('Ilan')]}
        places={[named('The old mill')]}
        items={[]}
        readingOf={() => ({ isLoading: false, error: null, refetch: () => {} })}
      />
    </Section>
  )
}

export function Writing() {
  return (
    <>
      <Script />
      <References />
      <Written name="Lore" isRich first={lore} />
      <Written name="Empty lore" isRich first="" />
      <Written name="Plain text" first={'One\nTwo'} />
    </>
  )
}
