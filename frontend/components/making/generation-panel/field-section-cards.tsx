/*
 * Builds the section cards of a form from one factory, each bound to a section and a title. When a
 * card renders, it looks its section up in the field registry. It vanishes if no field is
 * registered there, and otherwise lets FieldOrganizer lay out the fields.
 */
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { useFieldRegistry } from '@/frontend/components/making/generation-fields/use-field-registry'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { selectFieldScope } from '@/frontend/lib/making/generation-fields/field-registry'
import type { FieldSection } from '@/frontend/lib/making/generation-fields/generation-field'
import { SectionCard } from './section-card'

/** A card for the fields of one section, as long as the model has any. */
function fieldSectionCard(section: FieldSection, title: string, description?: string) {
  // The factory runs once per card, when the module loads. Called inside a component, it would
  // create a new component type on each render, and React would mount the fields anew.
  return function FieldSectionCard() {
    const copy = useStudioCopy()
    const { registry } = useFieldRegistry()
    if (selectFieldScope(registry, section).length === 0) return null
    return (
      <SectionCard title={copy(title)} description={description && copy(description)}>
        <FieldOrganizer section={section} />
      </SectionCard>
    )
  }
}

export const ElementsCard = fieldSectionCard(
  'elements',
  text('Elements'),
  text('Optional Kling V3 reference elements used by @Element prompts.'),
)

export const VoiceConfigurationCard = fieldSectionCard(
  'voice',
  text('Voice Configuration'),
  text('Choose the voice, delivery style, speech controls, and language handling.'),
)

/**
 * Without a description, undefined passes through the && above and the card leaves that line out.
 */
export const GenerationControlsCard = fieldSectionCard('controls', text('Generation Controls'))
