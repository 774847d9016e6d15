/*
 * Lays out the details of a scene as sections of one sheet, which is docked beside the script
 * where there is room and modal where there isn't. The versions and the length come from the
 * writer shared with the editor, so they follow the text as it is typed. The references come from
 * the scene record and are saved by a request of their own, apart from the script. Deleting is
 * passed on to the host.
 */
import { ScrollText, Trash2, Users } from 'lucide-react'
import { DetailsSheet } from '@/frontend/components/ui/details-sheet'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { SceneContextPanel } from '@/frontend/components/writing/entity-references/scene-context-panel'
import { useFreshReferences } from '@/frontend/components/writing/entity-references/use-fresh-references'
import { ScriptLength, versionDetails } from '@/frontend/components/writing/texts/script-details-sections'
import { toReferences } from '@/frontend/lib/films/scenes/context-references'
import { useUpdateScene } from '@/frontend/lib/films/scenes/use-scene-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene, SceneContext } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import type { SceneWriter } from './use-scene-writer'

interface SceneDetailsSheetProps {
  /**
   * Spread into the request that saves the references, so its ids decide which scene is changed.
   */
  address: SceneAddress
  scene: Scene
  /**
   * Must be the same writer that the editor uses, or the length and versions would belong to
   * another copy of the text.
   */
  writer: SceneWriter
  /** What somebody came for. */
  wantedDetail: string | null
  /** From 1; missing while the scenes of the movie are unknown. */
  position?: number
  /**
   * Shown together with the position, as in "3 of 12", and left out along with it.
   */
  count: number
  /**
   * Called straight from the button, without a question in between, so whoever passes it has to
   * ask for confirmation.
   */
  onDelete: () => void
  onClose: () => void
}

/** Scenes, script and details fit side by side. */
const roomBeside = 1480

/** The versions of a scene's script, whom and what it involves, and its place in the movie. */
export function SceneDetailsSheet(props: SceneDetailsSheetProps) {
  const { address, scene, writer, position, count, onDelete, onClose } = props
  const copy = useStudioCopy()
  // Two states of the script shape the sections: one that can't be read has no versions section,
  // and one that isn't open has no length row. References and deletion are there in both cases.
  const { writing } = writer
  // A body of 1480 is docked and one of 1479 is modal. The width is that of the workspace body,
  // not of the sheet, and the two props below are always opposites.
  const isDocked = useWorkspaceBodySize().width >= roomBeside
  return (
    <DetailsSheet
      open
      organized
      docked={isDocked}
      modal={!isDocked}
      width={520}
      title={copy('Scene details')}
      onClose={onClose}
      sections={[
        ...(writer.isUnreadable
          ? []
          : [
              versionDetails(copy, {
                writing,
                script: writing.script,
                approveLabel: copy('Approve scene'),
                canRestore: true,
              }),
            ]),
        {
          id: 'context',
          defaultOpen: props.wantedDetail === 'references',
          title: copy('References'),
          description: copy('Characters, places, and items in this scene.'),
          icon: <Users aria-hidden />,
          node: <SceneReferences address={address} scene={scene} />,
        },
        {
          id: 'scene',
          title: copy('Scene'),
          description: copy('Position, length, and workspace.'),
          icon: <ScrollText aria-hidden />,
          rows: [
            ...(position ? [{ label: copy('Position'), value: `${position} ${copy('of')} ${count}` }] : []),
            ...(writing.isOpen
              ? [{ label: copy('Script'), value: <ScriptLength text={writing.text} unit="beat" /> }]
              : []),
          ],
        },
        {
          id: 'scene-management',
          title: copy('Manage scene'),
          icon: <Trash2 aria-hidden />,
          node: (
            <StudioButton size="sm" variant="danger" onClick={onDelete} className="self-start">
              {copy('Delete scene')}
            </StudioButton>
          ),
        },
      ]}
    />
  )
}

/**
 * A component of its own, so the hooks for references run when this section is drawn rather than
 * with the sheet as a whole.
 */
function SceneReferences({ address, scene }: Pick<SceneDetailsSheetProps, 'address' | 'scene'>) {
  const copy = useStudioCopy()
  // The panel is given these references instead of those in the record, so what it shows and edits
  // starts from the refreshed ones.
  const context = useFreshReferences(address.universeId, scene.context)
  const { mutate: update } = useUpdateScene()
  // Sends the context alone, reduced to references, so a title or script being edited at the same
  // time isn't part of this update. Nobody waits for the result: a failure shows up as a toast.
  const save = (next: SceneContext) =>
    update(
      { ...address, updatedData: { context: toReferences(next) } },
      { onError: () => toast.error(copy('Could not update scene references.')) },
    )
  return (
    <SceneContextPanel universe={{ id: address.universeId }} scene={{ context }} onUpdateContext={save} />
  )
}
