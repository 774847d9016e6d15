/*
 * Opens a stored record for editing, through three components. The outer one takes the ids from
 * the address and starts afresh for another record; the middle one waits for a fresh read and
 * holds on to it; the inner one joins the form that saves itself with the voices, the notices and
 * the way back. Leaving by the back link first waits for the last changes to be saved, and stops
 * if they can't be.
 */
import { type MouseEvent, useState } from 'react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveUniverseBackHref, universeTabHref } from '@/frontend/lib/navigation/back-links'
import {
  staysInWindow,
  useParams,
  usePathname,
  useRouter,
  useSearchParams,
} from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { type FormRecord, useFormRecord } from '@/frontend/lib/worlds/entity-forms/use-form-record'
import { EntityForm } from './entity-form'
import { formKinds } from './form-kinds'
import { FormNotice } from './form-notice'
import type { PendingProfile } from './promote-pending-profile'
import { useCharacterVoices } from './use-character-voices'
import { useSavedForm } from './use-saved-form'

/** Edits a record of any kind. It saves itself. */
export function EntityEditPage({ kind }: { kind: FormKind }) {
  const params = useParams()
  const universeId = getIdFromSlug(params.id)
  const entityId = getIdFromSlug(params[formKinds[kind].idParameter])
  // What was typed belongs to one record, and is saved when the next one opens.
  return <RecordToEdit key={entityId} kind={kind} universeId={universeId} entityId={entityId} />
}

interface RecordToEditProps {
  kind: FormKind
  universeId: string
  entityId: string
}

function RecordToEdit({ kind, universeId, entityId }: RecordToEditProps) {
  const copy = useStudioCopy()
  const { data: record, error, isFetchedAfterMount, refetch } = useFormRecord(kind, universeId, entityId)
  // The cache may hold it as it was before somebody else changed it, which the first save would undo.
  const [opened, setOpened] = useState<FormRecord>()
  // Setting state while rendering is sound here, as the condition is false once `opened` is set.
  // Later reads therefore never replace what the form started from, and a cached record is not
  // opened while its read reports an error.
  if (!opened && record && isFetchedAfterMount && !error) setOpened(record)

  // Checked before the error, so a later read that fails doesn't take the form away from someone
  // who is typing.
  if (opened) return <OpenedRecord kind={kind} universeId={universeId} opened={opened} />
  return (
    <div className="grid min-h-[60vh] grow place-items-center">
      {error ? (
        <ErrorStateBlock
          reason={copy(humanizeError(error, 'Couldn’t load this'))}
          onRetry={() => void refetch()}
        />
      ) : (
        <LabeledSpinner text={copy(formKinds[kind].loading)} />
      )}
    </div>
  )
}

interface OpenedRecordProps {
  kind: FormKind
  universeId: string
  /**
   * The record as it was first read. What is shown beside the fields, such as its picture, comes
   * from the `record` of the saved form instead.
   */
  opened: FormRecord
}

function OpenedRecord({ kind, universeId, opened }: OpenedRecordProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const { id: universeSegment = '' } = useParams()
  // Turns `/studio/universes/42/books/7/edit` into `/studio/universes/42/books/7`, with or without
  // a slash at the end.
  const pageOfRecord = usePathname().replace(/\/edit\/?$/, '')
  const isShown = useIsShown()
  const form = useSavedForm(kind, universeId, opened)
  const { record } = form
  // Not cleared after a later success: it is passed over when the form's status is `saved` or the
  // record is deleted, and a voice error can then take its place.
  const [saveError, setSaveError] = useState<string>()
  const [voiceError, setVoiceError] = useState<string>()
  const [pendingProfile, setPendingProfile] = useState<PendingProfile>()
  const voices = useCharacterVoices({
    universeId,
    character: record,
    pageHref: pageOfRecord,
    // A call without a reason clears the earlier message. The toast is added when the page is out
    // of view, where the message in the form would go unseen.
    onError: (reason) => {
      if (reason && !isShown.current) toast.error(copy(reason))
      setVoiceError(reason)
    },
  })
  // What was deleted has no page any more.
  const listHref =
    kind === 'universe' ? '/studio/universes' : universeTabHref(universeSegment, entityKindPlural[kind])
  // A deleted record leads to the list. Otherwise the address decides, with the record's own page
  // to fall back on.
  const backHref = form.isDeleted
    ? listHref
    : resolveUniverseBackHref(query, { universeSegment, listFallbackPath: pageOfRecord })

  /** What can't be saved is not left by accident. */
  const goBack = async (event: MouseEvent) => {
    // In these cases the link is left to do what it does by itself. A deleted record has nothing
    // left to save.
    if (!staysInWindow(event) || form.isDeleted) return
    // Must happen before the `await`: the browser follows the link as soon as the event has been
    // handled, without waiting for the promise.
    event.preventDefault()
    const isSaved = await form.flush()
    // Whoever went elsewhere meanwhile stays there.
    if (!isShown.current) return
    // When saving fails, the page stays open. An empty name gets its own message, because the
    // person can mend that at once; otherwise the kind's general failure is shown.
    if (isSaved) router.push(backHref)
    else setSaveError(form.name.trim() ? formKinds[kind].saveFailure : 'Name is required')
  }
  return (
    <EntityForm
      kind={kind}
      owner={form.owner}
      universeId={universeId}
      entityId={record.id}
      name={form.name}
      onNameChange={form.setName}
      description={form.description}
      onDescriptionChange={form.setDescription}
      loreElsewhere={form.elsewhere}
      stored={form.stored}
      notice={
        (form.isDeleted || form.choice) && (
          <FormNotice kind={kind} {...form} onLeave={() => router.push(backHref)} />
        )
      }
      paramsState={form.paramsState}
      onParamsChange={form.patchParams}
      voices={voices}
      pendingProfile={pendingProfile}
      onPendingProfileChange={setPendingProfile}
      profileImage={record.profile_image}
      updatedAt={record.updated_at}
      header={{
        autosaveStatus: form.isDeleted ? 'deleted' : form.status,
        backHref,
        onBack: (event) => void goBack(event),
        // Tries the saving again without leaving the page.
        onRetry: () => void form.flush(),
      }}
      error={(form.status === 'saved' || form.isDeleted ? undefined : saveError) ?? voiceError}
    />
  )
}
