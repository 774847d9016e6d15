/*
 * Edits one placement: its position, rotation and scale, with duplicating, removing and, for
 * characters, a way into rigging. PlacementInspector shows PlacementProperties until riggedId is
 * set, and Rigging from then until the user goes back. Rigging needs a media id, which is first
 * looked up from the model's URL, and only a found id changes the view. Edits are not kept here: a
 * committed number leaves as a patch through onUpdate, and the fields show the placement passed
 * in.
 */
import { ChevronLeft, Copy, PersonStanding, Trash2 } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { RigCharacterPanel } from '@/frontend/components/media/rigging/rig-character-panel'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import type { Vector } from '@/frontend/lib/space/vector'
import { StageNumberField } from './stage-number-field'

/**
 * Also used by the on-set list, so both name the types alike. The values go through copy before
 * they are shown.
 */
export const placementTypes = { character: text('Character'), item: text('Item') }

interface PlacementInspectorProps {
  placement: StagePlacement
  onBack: () => void
  /**
   * Gets only the fields that an edit touches, never a whole placement.
   */
  onUpdate: (patch: Partial<StagePlacement>) => void
  onDuplicate: () => void
  onRemove: () => void
}

/** Where exactly a character or an item stands. Another one needs an inspector of its own. */
export function PlacementInspector(props: PlacementInspectorProps) {
  const copy = useStudioCopy()
  const { entityName, glbUrl } = props.placement
  // The media asset being rigged; undefined means that the properties are shown.
  const [riggedId, setRiggedId] = useState<string>()
  // Disables the rig button during the lookup, so a second one cannot be started meanwhile.
  const [isFinding, setFinding] = useState(false)
  // Turns true on the first return from rigging and stays so. It tells the properties to put the
  // focus back on the rig button.
  const [hasRigged, setRigged] = useState(false)
  // A failed lookup ends in a toast and not in a rejection, so the button can drop the promise.
  const rig = async () => {
    setFinding(true)
    try {
      const id = await findMediaAssetId(glbUrl)
      // A lookup that succeeds without finding an id is no error, so it gets a message of its own
      // that says where to look instead.
      if (id) setRiggedId(id)
      else toast.error(copy('Open this character’s Media tab to find its original model.'))
    } catch (failure) {
      toast.error(copy(humanizeError(failure)))
    }
    // Reached after a find, a miss and a failure alike; otherwise the button would stay disabled,
    // also after a return from rigging.
    setFinding(false)
  }
  if (riggedId === undefined) {
    return (
      <PlacementProperties
        {...props}
        isFinding={isFinding}
        onRig={() => void rig()}
        isBackFromRigging={hasRigged}
      />
    )
  }
  const goBack = () => {
    // Set before riggedId is cleared, because the properties must mount with this already true:
    // autoFocus acts only on mounting.
    setRigged(true)
    setRiggedId(undefined)
  }
  return <Rigging name={entityName} mediaId={riggedId} onBack={goBack} />
}

function Rigging({ name, mediaId, onBack }: { name: string; mediaId: string; onBack: () => void }) {
  const copy = useStudioCopy()
  const section = useRef<HTMLElement>(null)
  // Escape leads back to the properties, just as the back button does.
  useEscapeLayer(section, onBack)
  // The pressed button is gone, and would take the focus with it.
  useEffect(() => section.current?.focus(), [])
  // The tabIndex of -1 lets the effect above focus the section from code without making it a stop
  // for the Tab key.
  return (
    <section
      ref={section}
      tabIndex={-1}
      aria-label={copy('Rig {0}', name)}
      className="flex flex-col gap-3 pt-2 outline-none"
    >
      <BackButton onClick={onBack}>{name}</BackButton>
      <RigCharacterPanel mediaId={mediaId} />
    </section>
  )
}

const BackButton = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <StudioButton variant="ghost" size="sm" className="-ml-3 max-w-full self-start pl-2" onClick={onClick}>
    <ChevronLeft />
    <span className="truncate">{children}</span>
  </StudioButton>
)

/**
 * The order is that of the vector's components, since the index of an axis picks the number to
 * show and to replace.
 */
const axes = ['X', 'Y', 'Z'] as const

/**
 * Makes a new vector with one component replaced and leaves the given one alone: [1, 2, 3] with
 * axis 1 and value 5 gives [1, 5, 3].
 */
const withAxis = ([x, y, z]: Vector, axis: number, value: number): Vector => [
  axis === 0 ? value : x,
  axis === 1 ? value : y,
  axis === 2 ? value : z,
]

/**
 * Position is patched as a whole vector, so the two axes that were not edited are taken from the
 * placement of the current render.
 */
function PlacementProperties({
  placement,
  onBack,
  onUpdate,
  onDuplicate,
  onRemove,
  isFinding,
  onRig,
  isBackFromRigging,
}: PlacementInspectorProps & { isFinding: boolean; onRig: () => void; isBackFromRigging: boolean }) {
  const copy = useStudioCopy()
  const { entityType, entityName, position, rotationY, scale } = placement
  // Rotation is kept in radians but edited in degrees with one decimal: π/2 shows as 90, and
  // typing 45 stores about 0.785. Setting an angle also sets facingMode to 'fixed'. A new scale is
  // written to baseScale too, and its minimum of 0.01 keeps out zero and negative sizes.
  return (
    <section aria-label={copy('Placement properties')} className="flex flex-col gap-4 pt-2">
      <BackButton onClick={onBack}>{copy('On set')}</BackButton>
      <header className="flex items-center gap-3">
        <span className="grid size-9 shrink-0 place-items-center rounded-control bg-ink/8 text-ink-2">
          <EntityTypeIcon type={entityType} />
        </span>
        <div className="min-w-0">
          <p className="text-ui-12 text-ink-2">{copy(placementTypes[entityType])}</p>
          <h3 className="truncate text-ui-15">{entityName}</h3>
        </div>
      </header>
      <Measure title={copy('Position')}>
        <div className="grid grid-cols-3 gap-2">
          {axes.map((axis, index) => (
            <StageNumberField
              key={axis}
              label={copy('Position {0}', axis)}
              unit={axis}
              value={position[index] ?? 0}
              onCommit={(value) => onUpdate({ position: withAxis(position, index, value) })}
            />
          ))}
        </div>
      </Measure>
      <div className="grid grid-cols-2 gap-2">
        <Measure title={copy('Rotation')}>
          <StageNumberField
            label={copy('Rotation in degrees')}
            unit="°"
            value={Number(((rotationY * 180) / Math.PI).toFixed(1))}
            step={1}
            onCommit={(degrees) => onUpdate({ rotationY: (degrees * Math.PI) / 180, facingMode: 'fixed' })}
          />
        </Measure>
        <Measure title={copy('Scale')}>
          <StageNumberField
            label={copy('Uniform scale')}
            unit="×"
            value={scale}
            min={0.01}
            onCommit={(value) => onUpdate({ scale: value, baseScale: value })}
          />
        </Measure>
      </div>
      <footer className="flex items-center gap-2">
        <StudioButton size="sm" onClick={onDuplicate}>
          <Copy />
          {copy('Duplicate')}
        </StudioButton>
        {entityType === 'character' && (
          <StudioButton size="sm" autoFocus={isBackFromRigging} disabled={isFinding} onClick={onRig}>
            <PersonStanding />
            {copy(isFinding ? 'Finding model…' : 'Rig character')}
          </StudioButton>
        )}
        <Tooltip label={copy('Remove from set')}>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            className="ml-auto"
            aria-label={copy('Remove {0}', entityName)}
            onClick={onRemove}
          >
            <Trash2 />
          </StudioButton>
        </Tooltip>
      </footer>
    </section>
  )
}

/**
 * The fieldset and its legend tie the fields to their title for screen readers, which matters most
 * for the three position fields.
 */
const Measure = ({ title, children }: { title: string; children: ReactNode }) => (
  <fieldset>
    <legend className="mb-1.5 text-ui-12 font-medium text-ink-2">{title}</legend>
    {children}
  </fieldset>
)
