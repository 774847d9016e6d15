import { useState } from 'react'
import { TextEditor } from '@/frontend/components/text-editor/text-editor'
import { Section } from './section'

const lore =
  'Mara grew up **below the harbour**.\n\n### What she owns\n\n- A lamp\n- A map\n  - torn\n\nShe said <sigh>.'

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
          className="rounded-surface bg-surface-1 p-4"
        />
        <pre data-value={name} className="text-ui-12 whitespace-pre-wrap text-ink-2">
          {value}
        </pre>
      </div>
    </Section>
  )
}

export function Writing() {
  return (
    <>
      <Written name="Lore" isRich first={lore} />
      <Written name="Empty lore" isRich first="" />
      <Written name="Plain text" first={'One\nTwo'} />
    </>
  )
}
