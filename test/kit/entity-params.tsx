/*
 * Shows the details form for one kind of entity at a time, filled from a deliberately untidy
 * record. The badges and the panel work on the same state, and the text beside them shows what
 * `toParams` makes of it after every change. Switching the kind starts over with a fresh form.
 */
import { useState } from 'react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { EntityFormBadges } from '@/frontend/components/worlds/world-building/entity-form-badges'
import { EntityParamsPanel } from '@/frontend/components/worlds/world-building/entity-params-panel'
import type { FormKind, FormParams } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { toParams } from '@/frontend/lib/worlds/entity-forms/entity-params-state'
import { useEntityParamsState } from '@/frontend/lib/worlds/entity-forms/use-entity-params-state'
import { Section } from './section'

/**
 * The order here is the order of the choices in the control.
 */
const kinds: FormKind[] = ['character', 'place', 'item', 'movie', 'book', 'universe']

/** As another client may have stored it: unknown options, nothing where a text belongs, and very much. */
const record = {
  role: 'half_sibling',
  status: 'on_the_run',
  species: null,
  traits: Array.from({ length: 30 }, (_, index) => `trait ${index + 1}`),
  visual_identity: { hair: null, color_palette: ['rust', 'teal', '#c0ffee', 'Abendrot'], scars: 'one' },
} as unknown as FormParams['character']

/**
 * The description has running text and a list of features under a heading, so the panel gets both
 * forms of writing to work with.
 */
const lore =
  'A retired smuggler who lost her left hand. Her motto: never ask twice.\n\n## Appearance\n- Hair: grey braid\n- Eyes: green'

/**
 * Edits made in the sheet go through `patch` into the state, from which the badges and the printed
 * JSON are drawn again. The badges can open the sheet as well as the button can. `data-sent` marks
 * the JSON so that it can be found on the page.
 */
function Panel({ kind }: { kind: FormKind }) {
  // Every kind gets the same record, though its fields are those of a character. The other forms
  // thus meet values that they may not know.
  const { state, patch } = useEntityParamsState<FormKind>(kind, record)
  const [isOpen, setOpen] = useState(true)
  return (
    <Section title={kind}>
      <EntityFormBadges kind={kind} state={state} onOpenDetails={() => setOpen(true)} />
      <StudioButton onClick={() => setOpen(!isOpen)}>Details</StudioButton>
      <pre data-sent className="w-full text-ui-11 whitespace-pre-wrap text-ink-2">
        {JSON.stringify(toParams(kind, state), null, 1)}
      </pre>
      <WorkspaceSheet open={isOpen} onClose={() => setOpen(false)} title="Details" width={520}>
        <EntityParamsPanel kind={kind} state={state} onChange={patch} name="Mara" description={lore} />
      </WorkspaceSheet>
    </Section>
  )
}

export function EntityParams() {
  // The kind is also the `key` of `Panel`. Without it React would keep the panel and its state
  // when the kind changes, and the values of one form could carry over into the next.
  const [kind, setKind] = useState<FormKind>('character')
  return (
    <>
      <SegmentedControl
        label="Kind"
        value={kind}
        onChange={setKind}
        options={kinds.map((value) => ({ value, label: value }))}
      />
      <Panel key={kind} kind={kind} />
    </>
  )
}
