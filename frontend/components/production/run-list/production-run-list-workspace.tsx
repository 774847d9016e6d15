/*
 * Shows the runs of one project, the form for a new one and the question before a deletion. The
 * outer component just keys ProjectRuns by project, so its state starts afresh when the project
 * changes. That state is whether the form was asked for, what was chosen in it, the run about to
 * be deleted and the last failed deletion. A card sets the run to delete, DeleteRun asks, and
 * remove carries it out, while creation runs through NewRunForm with the mutation made here.
 */
import { Plus } from 'lucide-react'
import { useId, useRef, useState } from 'react'
import { PageHeaderWithBack, StudioPageHeader } from '@/frontend/components/ui/page-header'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import type { NewRun } from '@/frontend/lib/production/new-run'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import {
  useCreateProductionRun,
  useDeleteProductionRun,
} from '@/frontend/lib/production/use-production-changes'
import { useProductionRuns } from '@/frontend/lib/production/use-production-queries'
import { projectHref, type Shelf } from '@/frontend/lib/records/shelves'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { DeleteRun } from './delete-run'
import { NewRunForm } from './new-run-form'
import { ProductionRunCard } from './production-run-card'

interface ProductionRunListWorkspaceProps {
  shelf: Shelf
  projectFormat?: string
  entityName?: string
  /** In the factory window, which has its own way back. */
  embedded?: boolean
  /** Opens a run in place of following its address. */
  onSelectRun?: (runId: string) => void
}

/** All productions of a movie or a book, and the way to a new one. */
export function ProductionRunListWorkspace(props: ProductionRunListWorkspaceProps) {
  const { projectId } = useParams<'projectId'>()
  // What was typed for one project isn't meant for the next.
  return <ProjectRuns key={projectId} {...props} />
}

function ProjectRuns({
  shelf,
  projectFormat,
  entityName,
  embedded = false,
  onSelectRun,
}: ProductionRunListWorkspaceProps) {
  const copy = useStudioCopy()
  const runsTitle = useId()
  const toggle = useRef<HTMLButtonElement>(null)
  const route = useParams<'id' | 'projectId'>()
  // The queries work with ids taken from the route's slugs. The addresses below are built from the
  // untouched route values instead.
  const [universeId, projectId] = [getIdFromSlug(route.id), getIdFromSlug(route.projectId)]
  const projectPath = projectHref(route.id ?? '', route.projectId ?? '', shelf)
  const { project } = useProject(universeId, projectId, shelf)
  const runs = useProductionRuns(universeId, projectId, true, shelf)
  const creation = useCreateProductionRun(universeId, projectId, shelf)
  const [isAsked, setAsked] = useState(false)
  // Kept here because the form unmounts when hidden. Showing it again brings the choices back,
  // also after a creation.
  const [chosen, setChosen] = useState<Partial<NewRun>>({})
  // The run being asked about, or undefined while no question is open. Holding the whole object
  // keeps its name in the question even if a refetch drops the run from the list.
  const [leaving, setLeaving] = useState<ProductionRun>()
  // Here undefined means that nothing failed, and any other value, null included, shows the alert.
  const [failure, setFailure] = useState<unknown>()
  // Hooks can't be called conditionally, so this one also runs while no run is chosen. Its
  // mutation is started by remove, which is handed to DeleteRun alone, and that is mounted only
  // while leaving is set.
  const deletion = useDeleteProductionRun(universeId, projectId, leaving?.id ?? '', shelf)

  // Before the list has loaded, data is undefined and this is false, so the form doesn't flash up
  // while it is still unknown whether there are runs.
  const isEmpty = runs.data?.length === 0
  // An empty list shows the form whatever isAsked says. Once there is a run, isAsked alone
  // decides, so the form goes after a first creation when the new run reaches the list.
  const isFormShown = isAsked || isEmpty
  // Catches its own failure, so the promise given to DeleteRun resolves either way. The question
  // can then close, and the reason stands below the list.
  const remove = async () => {
    try {
      await deletion.mutateAsync()
      setFailure(undefined)
    } catch (problem) {
      // A rejection without a reason would be undefined and look like no failure, so it is stored
      // as null.
      setFailure(problem ?? null)
    }
  }
  // Shared by both headers, so embedded decides just whether there is a way back.
  const header = {
    title: copy('Production'),
    subtitle:
      shelf === 'book'
        ? copy(
            'Make this book, comic or manga with a plan, a budget and your approvals. Each run shows what it made and what needs you.',
          )
        : copy(
            'Make this movie with a plan, a budget and your approvals. Each run shows what it made and what needs you.',
          ),
    wrapActionsOnMobile: true,
    actions: (
      <StudioButton
        ref={toggle}
        variant={isFormShown ? 'primary' : 'secondary'}
        aria-expanded={isFormShown}
        onClick={() => setAsked(!isAsked)}
      >
        {isFormShown && !isEmpty ? (
          copy('Hide new run')
        ) : (
          <>
            <Plus aria-hidden />
            {copy('New production run')}
          </>
        )}
      </StudioButton>
    ),
  }
  return (
    <div className="space-y-8">
      {embedded ? (
        <StudioPageHeader {...header} />
      ) : (
        <PageHeaderWithBack {...header} backHref={projectPath} backLabel={copy('Back to project')} />
      )}
      {isFormShown && (
        <NewRunForm
          projectId={projectId}
          project={{ shelf, format: projectFormat, usualFormat: project?.format, name: entityName }}
          chosen={chosen}
          onChoose={setChosen}
          creation={creation}
          onCreated={() => {
            setAsked(false)
            // The pressed button goes with its form.
            toggle.current?.focus()
          }}
        />
      )}
      <section aria-label={copy('Production runs')} data-onboarding-target={onboardingTargets.pagePrimary}>
        <h2 id={runsTitle} className="mb-4 flex items-baseline gap-2 text-ui-18 font-semibold">
          {copy('Runs')}
          {runs.data && (
            <span className="text-ui-13 font-normal text-ink-2 tabular-nums">{runs.data.length}</span>
          )}
        </h2>
        <ReadList
          query={runs}
          waiting={copy('Loading runs…')}
          failed={copy('The runs couldn’t be loaded.')}
          empty={shelf === 'book' ? copy('No paper plans yet.') : copy('No episode plans yet.')}
        >
          <ul aria-labelledby={runsTitle} className="grid gap-3">
            {runs.data?.map((run) => (
              <ProductionRunCard
                key={run.id}
                run={run}
                href={`${projectPath}/production/${run.id}`}
                onSelect={onSelectRun}
                onDelete={() => {
                  // Clears the message of an earlier attempt before the next question opens, so
                  // that it isn't taken for the result of this one.
                  setFailure(undefined)
                  setLeaving(run)
                }}
              />
            ))}
          </ul>
        </ReadList>
        {failure !== undefined && (
          <p role="alert" className="mt-3 text-ui-13 text-fault">
            {copy(humanizeError(failure, text('Unable to delete this run')))}
          </p>
        )}
      </section>
      {leaving && <DeleteRun name={leaving.name} onConfirm={remove} onClose={() => setLeaving(undefined)} />}
    </div>
  )
}
