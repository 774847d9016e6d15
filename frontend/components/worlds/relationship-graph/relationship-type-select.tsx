/*
 * Lets a person pick a relationship label from a list or write one. The label itself belongs to
 * the caller, and the only state here is whether somebody is writing their own. While they are,
 * the select stays on its custom entry and the text field stays in sight; otherwise the label is
 * matched against the choices to find what the select shows.
 */
import { useId, useRef, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectSeparator,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import {
  customRelationshipType,
  matchRelationshipOption,
  relationshipTypeOptions,
} from '@/frontend/lib/worlds/relationships/relationship-types'

interface RelationshipTypeSelectProps {
  value: string
  onChange: (value: string) => void
  sourceKind: ConnectedKind
  targetKind: ConnectedKind
}

/** Offers the usual labels between two kinds, and a field for any other. */
export function RelationshipTypeSelect({
  value,
  onChange,
  sourceKind,
  targetKind,
}: RelationshipTypeSelectProps) {
  const copy = useStudioCopy()
  const id = useId()
  // Empty as long as the field is not shown. The closing list then gets true in place of an
  // element to focus.
  const ownLabel = useRef<HTMLInputElement>(null)
  const choices = relationshipTypeOptions(sourceKind, targetKind)
  // "Friend" may be on the way to "Friend of the family": the field stays until it is left.
  const [isWriting, setIsWriting] = useState(false)
  // Leaving the field brings the matching back, so a text that equals one of the choices is shown
  // as that choice and the field goes away.
  const chosen = isWriting ? customRelationshipType : matchRelationshipOption(value, choices)
  return (
    <div className="flex flex-col gap-2">
      <Label htmlFor={id}>{copy('Label')}</Label>
      <Select
        value={chosen}
        onValueChange={(next) => {
          // Set by hand as well as by the field's focus, because the field has to be there before
          // it can be focused. Any usual choice ends the writing.
          setIsWriting(next === customRelationshipType)
          // The marker of the custom entry must not reach the caller as a label, so the text
          // starts out empty instead.
          onChange(next === customRelationshipType ? '' : next)
        }}
      >
        <SelectTrigger id={id}>
          <SelectValue placeholder={copy('Choose relationship type')} />
        </SelectTrigger>
        <SelectContent
          className="[&_[role=listbox]]:max-h-72"
          // Who has just asked for a label of their own wants to write it.
          finalFocus={() => ownLabel.current ?? true}
        >
          {choices.map((choice) => (
            <SelectItem key={choice} value={choice}>
              {choice}
            </SelectItem>
          ))}
          <SelectSeparator />
          <SelectItem value={customRelationshipType}>{copy('Custom…')}</SelectItem>
        </SelectContent>
      </Select>
      {chosen === customRelationshipType && (
        <Input
          ref={ownLabel}
          value={value}
          placeholder={copy('Type a label…')}
          aria-label={copy('Custom relationship label')}
          onFocus={() => setIsWriting(true)}
          onBlur={() => setIsWriting(false)}
          onChange={(event) => onChange(event.target.value)}
        />
      )}
    </div>
  )
}
