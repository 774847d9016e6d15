/*
 * Shows the artifacts of a run as a wall of tiles, each with a preview, a caption and a button.
 * The gallery counts the lineage entries per artifact and passes each tile its number. A tile
 * works out which file can be opened and hands it up through onOpen; the gallery adds a name and
 * gives it to the viewer from useOpenFile, which it renders once below the wall. What the preview
 * shows depends on the medium of the file and on whether there is a picture of it.
 */
import { AudioLines, Code, ExternalLink, FileText, Film } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { artifactPreviewUrl, mediumOf } from '@/frontend/lib/production/artifact-previews'
import { momentLabel, outputLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionArtifact } from '@/frontend/lib/production/run-results'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import { groupBy } from '@/frontend/lib/values/group-by'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { useOpenFile } from '../open-file'
import type { RunPlace } from '../run-workspace/run-place'
import { Panel } from './panel'

/** The words and the buttons below a picture. */
const captionHeight = 122
/**
 * Has to agree with what Output draws: a 16:9 box over the full width, then the caption. A tile
 * 320 wide gets 180 + 122 = 302. A change to the caption's lines or padding needs a change of
 * captionHeight too, as the tile cuts off what overflows.
 */
const tileHeight = (_artifact: ProductionArtifact, width: number) => (width * 9) / 16 + captionHeight

interface RunOutputsGalleryProps {
  /**
   * Only these two readings are taken from the workspace data. The list waits on artifacts alone;
   * lineage just supplies the counts.
   */
  data: Pick<ProductionWorkspaceData, 'artifacts' | 'lineage'>
  place: RunPlace
}

/** All that a run has made. There may be thousands of files. */
export function RunOutputsGallery({
  data: { artifacts, lineage },
  place: { universeId, projectId, shelf, projectPath },
}: RunOutputsGalleryProps) {
  const copy = useStudioCopy()
  // Read only for the name given to an opened file. Until the project is there, or when its name
  // is empty, the kind of the file is used.
  const { project } = useProject(universeId, projectId, shelf)
  const { openFile, viewer } = useOpenFile()
  // Grouped once for each new lineage, so that a tile finds its count by a lookup instead of going
  // through the whole list. An artifact without entries isn't in the map and counts as 0, as does
  // every artifact while lineage.data is undefined.
  const links = useMemo(() => groupBy(lineage.data ?? [], ({ artifact_id }) => artifact_id), [lineage.data])
  return (
    <Panel
      title={copy('Outputs')}
      subtitle={copy('Everything the run produced, with the task it came from.')}
    >
      <ReadList query={artifacts} empty="Generated outputs will appear here with their provenance.">
        <TileWall
          items={artifacts.data ?? []}
          heightOf={tileHeight}
          className="grid-cols-[repeat(auto-fill,minmax(min(15rem,100%),1fr))] gap-3"
          renderTile={(artifact) => (
            <Output
              artifact={artifact}
              lineageCount={links.get(artifact.id)?.length ?? 0}
              projectPath={projectPath}
              onOpen={(file) => openFile({ ...file, name: project?.name || file.kind })}
            />
          )}
        />
      </ReadList>
      {viewer}
    </Panel>
  )
}

interface OutputProps {
  artifact: ProductionArtifact
  lineageCount: number
  projectPath: string
  /**
   * Gets no name, since a tile knows nothing of the project's name; the gallery adds it.
   */
  onOpen: (file: { kind: string; url: string }) => void
}

function Output({ artifact, lineageCount, projectPath, onOpen }: OutputProps) {
  const copy = useStudioCopy()
  const { kind, entity_type, entity_id, created_at } = artifact
  // A missing, empty or blank url falls back to the preview's address, which is why this is || and
  // not ??. Only when neither gives an address does the tile link to the project instead of
  // opening a file.
  const url = artifact.url?.trim() || artifactPreviewUrl(artifact)
  return (
    <article className="flex size-full flex-col overflow-hidden rounded-control border border-hairline">
      <div className="relative aspect-video w-full shrink-0 bg-surface-2">
        <Preview artifact={artifact} />
      </div>
      <div className="flex min-h-0 flex-1 flex-col justify-between px-3 py-2.5 text-ui-12 text-ink-2">
        <div>
          <p title={kind} className="truncate font-medium text-ink">
            {outputLabel(kind, copy)}
          </p>
          <p title={entity_id} className="truncate">
            {[entity_type, entity_id].filter(Boolean).join(' · ')}
          </p>
          <p className="truncate tabular-nums">{momentLabel(created_at, copy)}</p>
        </div>
        <div className="flex items-center justify-between gap-2">
          {url ? (
            <StudioButton size="sm" onClick={() => onOpen({ kind, url })}>
              <ExternalLink aria-hidden className="size-3.5" />
              {copy('Open')}
            </StudioButton>
          ) : (
            <Link href={projectPath} className={studioButtonVariants({ size: 'sm' })}>
              {copy('Open project link')}
            </Link>
          )}
          <span className="truncate tabular-nums">{copy('{0} lineage links', lineageCount)}</span>
        </div>
      </div>
    </article>
  )
}

/**
 * The order of the cases matters: video, then picture, then audio, then a plain icon. A clip with
 * a still picture is thus played with that picture as its poster, while a sound with a picture
 * shows the picture and no player.
 */
function Preview({ artifact }: { artifact: ProductionArtifact }) {
  const { kind, url = '' } = artifact
  const picture = artifactPreviewUrl(artifact)
  // Without a url there is nothing to play, so neither player is chosen, whatever the kind says.
  const medium = url ? mediumOf(kind, url) : 'other'
  if (medium === 'video') {
    return (
      <MediaFrame
        kind="video"
        live
        controls
        muted={false}
        src={url}
        // Some have the clip itself as their preview.
        poster={mediumOf('', picture) === 'image' ? picture : undefined}
        alt={kind}
        rounded="none"
      />
    )
  }
  // Reached by everything that isn't a video, so a document with a preview shows that instead of
  // its icon.
  if (picture) return <MediaFrame src={picture} alt={kind} rounded="none" />
  if (medium === 'audio') {
    return (
      <div className="flex size-full flex-col items-center justify-center gap-3 p-3">
        <AudioLines aria-hidden className="size-6 text-ink-2" />
        <AudioPlayer src={url} variant="embedded" size="compact" className="w-full" />
      </div>
    )
  }
  return (
    <div aria-hidden className="grid size-full place-items-center text-ink-2 *:size-7">
      {markOf(kind.toLowerCase())}
    </div>
  )
}

/**
 * Expects the kind in lower case, as includes tells cases apart. The first match wins: a kind with
 * both "pdf" and "cut" in it gets the text icon, and one with neither gets the code icon unless it
 * is chapter_page.
 */
function markOf(kind: string): ReactNode {
  if (kind.includes('pdf') || kind === 'chapter_page') return <FileText />
  return kind.includes('cut') ? <Film /> : <Code />
}
