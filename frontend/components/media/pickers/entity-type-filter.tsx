/*
 * Shows a button with the current entity type and a menu of radio items to change it. The choice
 * is held by the caller: the button and the checked item follow the value passed in, and a pick
 * only calls onChange. Labels are translated while rendering, so the options can be a constant
 * outside any component.
 */
import { ChevronDown, LayoutGrid } from 'lucide-react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'

/**
 * Adds a choice that stands for no single type, which whoever filters by it has to handle apart.
 */
export type EntityTypeChoice = MediaDestination['type'] | 'all'

interface EntityTypeFilterProps {
  /** Labels are English. */
  options: readonly { value: EntityTypeChoice; label: string }[]
  /**
   * Decides the icon and the checked item directly, the words on the button through the matching
   * option.
   */
  value: EntityTypeChoice
  onChange: (type: EntityTypeChoice) => void
}

/** Narrows a list of entities to one type. */
export function EntityTypeFilter({ options, value, onChange }: EntityTypeFilterProps) {
  const copy = useStudioCopy()
  // The first option lends its words when no option has the current value. With no options at all
  // the button shows its icon without words.
  const [first] = options
  const current = options.find((option) => option.value === value) ?? first
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton aria-label={copy('Filter entity type')} className="h-10 max-w-36 px-3" />}
      >
        <TypeIcon type={value} />
        <span className="truncate">{current && copy(current.label)}</span>
        <ChevronDown aria-hidden className="size-3.5" />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuRadioGroup value={value} onValueChange={onChange}>
          {options.map(({ value, label }) => (
            <DropdownMenuRadioItem key={value} value={value}>
              <TypeIcon type={value} />
              {copy(label)}
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * EntityTypeIcon is only given real entity types, so the choice of all gets a grid icon here.
 */
function TypeIcon({ type }: { type: EntityTypeChoice }) {
  return type === 'all' ? <LayoutGrid aria-hidden /> : <EntityTypeIcon type={type} />
}
