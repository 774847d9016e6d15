/*
 * Draws the button and dropdown from which a new asset is begun. Each path ends in a link that
 * carries both a type and a universe, so the rows depend on which of these is still open. With a
 * universe selected, picking a type is enough; without one, each type opens a second level that
 * lists the universes. If there are none, the only row leads to making one.
 */
import { ChevronDown, Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { MenuBranch, MenuLevels, useHasRoomBeside } from '@/frontend/components/ui/menu-levels'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { newEntityHref } from '@/frontend/lib/worlds/entities/new-entity-href'
import { type Asset, assetTypeNames, assetTypes } from './assets'

/**
 * Only the id goes into the link; the name is for show.
 */
interface NamedUniverse {
  id: string
  name: string
}

interface NewAssetMenuProps {
  universes: readonly NamedUniverse[]
  /** The universe to which the list is narrowed. */
  selectedUniverse?: NamedUniverse
}

export function NewAssetMenu(props: NewAssetMenuProps) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <Tooltip label={copy('Create asset')}>
        <DropdownMenuTrigger render={<StudioButton variant="primary" />}>
          <Plus aria-hidden />
          {copy('New asset')}
          <ChevronDown aria-hidden className="-mr-1 opacity-70" />
        </DropdownMenuTrigger>
      </Tooltip>
      <DropdownMenuContent align="end" className="w-56">
        <NewAssetRows {...props} />
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * The cases are tried in order, and each returns its own rows under its own title.
 */
function NewAssetRows({ universes, selectedUniverse }: NewAssetMenuProps) {
  const copy = useStudioCopy()
  // This comes before the check for an empty list, so a selected universe gives direct links even
  // while `universes` is still empty.
  if (selectedUniverse) {
    return (
      <Rows title={copy('Create in {0}', selectedUniverse.name)}>
        {assetTypeNames.map((type) => (
          <LinkRow key={type} href={createHref(type, selectedUniverse)}>
            <TypeName type={type} />
          </LinkRow>
        ))}
      </Rows>
    )
  }
  // Without this case, each type would open onto a level with no rows, as there would be no
  // universe to pick.
  if (universes.length === 0) {
    return (
      <Rows title={copy('No universes yet')}>
        <LinkRow href="/studio/universes/new">
          <Plus aria-hidden />
          {copy('Create your first universe')}
        </LinkRow>
      </Rows>
    )
  }
  // The type is picked first and the universe second. `type` is handed down to `UniverseRows`,
  // which then has both parts of the link.
  return (
    <Rows title={copy('New asset')}>
      <MenuLevels backLabel={copy('Back to asset types')}>
        {assetTypeNames.map((type) => (
          <MenuBranch key={type} label={<TypeName type={type} />}>
            <UniverseRows type={type} universes={universes} />
          </MenuBranch>
        ))}
      </MenuLevels>
    </Rows>
  )
}

function UniverseRows({ type, universes }: { type: Asset['type']; universes: readonly NamedUniverse[] }) {
  const copy = useStudioCopy()
  // The hook stands in the condition itself and so runs on each render, as hooks must. Only the
  // wording of the title depends on it.
  const title = copy(useHasRoomBeside() ? 'Pick a universe' : 'Choose a universe')
  return (
    <Rows title={title}>
      {universes.map((universe) => (
        <LinkRow key={universe.id} href={createHref(type, universe)}>
          <span className="truncate">{universe.name}</span>
        </LinkRow>
      ))}
    </Rows>
  )
}

/**
 * The universe is already decided by the time a link is built, so the list of universes to choose
 * from is passed empty. `entityKindPlural` turns the type into the route's name for it.
 */
const createHref = (type: Asset['type'], { id }: NamedUniverse) =>
  newEntityHref({ selectedUniverse: id, universes: [], entityRoute: entityKindPlural[type] })

/**
 * The shared frame of both levels: a title, a line, then the rows.
 */
function Rows({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <DropdownMenuLabel className="truncate">{title}</DropdownMenuLabel>
      <DropdownMenuSeparator />
      {children}
    </>
  )
}

/**
 * The menu item is rendered as the link itself, so a row is one element that is both a menu item
 * and a real link.
 */
function LinkRow({ href, children }: { href: string; children: ReactNode }) {
  return <DropdownMenuItem render={<Link href={href} />}>{children}</DropdownMenuItem>
}

/**
 * Shows the "New Character" kind of label rather than the bare type name. The stored text is
 * English, and `copy` puts it into the studio's language.
 */
function TypeName({ type }: { type: Asset['type'] }) {
  const copy = useStudioCopy()
  return (
    <>
      <EntityTypeIcon type={type} />
      {copy(assetTypes[type].createLabel)}
    </>
  )
}
