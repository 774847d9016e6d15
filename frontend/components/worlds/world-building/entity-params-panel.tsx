/*
 * Draws the sections of an entity's form, as entityForms lists them for its kind, with the
 * parameter suggestions above them. The state belongs to the caller: values come down through
 * state, and each edit goes up through onChange as a small set of changes to be merged there.
 * SectionFields decides whether a section reads and writes the top level of the state or a record
 * nested in it, and Count puts a number beside a section's title. The section with the id "voice"
 * is the exception, drawn by CharacterVoiceSection instead of from its fields.
 */
import { BookMarked, Eye, Fingerprint, MessagesSquare, Mic, SlidersHorizontal } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { CharacterFormSection } from '@/frontend/components/ui/character-form-section'
import { studioCompactFieldsClass } from '@/frontend/components/ui/compact-fields'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { listIn, recordIn, textIn } from '@/frontend/lib/values/stored-values'
import { entityForms } from '@/frontend/lib/worlds/entity-forms/all-forms'
import type { FormKind, FormSection, ParamsState } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { stateName } from '@/frontend/lib/worlds/entity-forms/entity-params-state'
import type { DescribedSubject } from '@/frontend/lib/worlds/entity-forms/use-param-suggestions'
import { type CharacterVoiceLinks, CharacterVoiceSection } from './character-voice-section'
import { EntityParamSuggestions } from './entity-param-suggestions'
import { ParamFields } from './param-fields'

/**
 * The loose shape that the sections work with, since they look fields up by names known only at
 * run time.
 */
type Values = Record<string, unknown>

/**
 * What DescribedSubject adds is not read by the sections; it is gathered into subject and handed
 * on to the suggestions.
 */
interface EntityParamsPanelProps<Kind extends FormKind> extends DescribedSubject {
  kind: Kind
  state: ParamsState<Kind>
  /** Hears of the changed fields alone. */
  onChange: (changes: ParamsState<Kind>) => void
  /** A character's voices are saved on their own. */
  voices?: CharacterVoiceLinks
}

/**
 * Looked up by section.id, so a new section id needs an entry here, or its section is drawn
 * without an icon.
 */
const icons = {
  identity: <Fingerprint />,
  nature: <SlidersHorizontal />,
  voice: <Mic />,
  looks: <Eye />,
  behavior: <MessagesSquare />,
  continuity: <BookMarked />,
}

/** What people describe of an entity beside its name and lore: the content of its details sheet. */
export function EntityParamsPanel<Kind extends FormKind>({
  kind,
  state,
  onChange,
  voices,
  ...subject
}: EntityParamsPanelProps<Kind>) {
  const copy = useStudioCopy()
  // The same object under a looser type: nothing is copied or checked, so the readers below narrow
  // each value themselves with textIn, listIn or recordIn.
  const values = state as Values
  const patch = onChange as (changes: Values) => void
  const sections = entityForms[kind].sections as readonly FormSection<Values>[]
  return (
    <div className={studioCompactFieldsClass}>
      {/* An answer that comes late belongs to the entity that was open when it was asked for. */}
      <EntityParamSuggestions
        key={subject.entityId ?? kind}
        kind={kind}
        state={state}
        onApply={onChange}
        {...subject}
      />
      {sections.map((section, index) => (
        <CharacterFormSection
          key={section.id}
          title={copy(section.title)}
          description={copy(section.description)}
          icon={icons[section.id]}
          defaultOpen={index === 0}
          trailing={section.counts && <Count {...section.counts} values={values} />}
        >
          {section.id === 'voice' ? (
            <CharacterVoiceSection
              gender={textIn(values.gender)}
              openaiVoice={textIn(values.openaiVoice)}
              onOpenAIVoiceChange={(openaiVoice) => patch({ openaiVoice })}
              {...voices}
            />
          ) : (
            <SectionFields section={section} values={values} onChange={patch} />
          )}
        </CharacterFormSection>
      ))}
    </div>
  )
}

/**
 * Without a record, names are turned by stateName into keys of the state. With one, the fields
 * keep their plain names inside the record. If it holds a: 1 and b: 2 and b becomes 3, onChange
 * hears of the whole record with a: 1 and b: 3.
 */
function SectionFields({
  section: { record, fields },
  values,
  onChange,
}: {
  section: FormSection<Values>
  values: Values
  onChange: (changes: Values) => void
}) {
  if (!record) return <ParamFields fields={fields} values={values} nameOf={stateName} onChange={onChange} />
  // The key has to be the same one that onChange writes below, or edits would land beside the
  // record they were read from.
  const within = recordIn(values[stateName(record)])
  return (
    <ParamFields
      fields={fields}
      values={within}
      nameOf={(field) => field}
      // Whatever else lies in the record stays.
      onChange={(changes) => onChange({ [stateName(record)]: { ...within, ...changes } })}
    />
  )
}

/**
 * An empty list shows no badge at all. One entry takes the text "one", and two or more take
 * "more", with the count passed along to fill it.
 */
function Count({
  field,
  one,
  more,
  values,
}: NonNullable<FormSection<Values>['counts']> & { values: Values }) {
  const copy = useStudioCopy()
  const count = listIn(values[field]).length
  return count > 0 && <Badge variant="secondary">{copy(count === 1 ? one : more, count)}</Badge>
}
