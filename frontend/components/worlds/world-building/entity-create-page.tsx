/*
 * Fills in and makes a new record. The form starts from words left over under its owner key, or
 * else from what the address asks for, and keeps its words anew after each render until they are
 * sent or given up. Submitting creates the record, hands an unsaved lore draft on to it, promotes
 * the pending profile picture and then opens the new page. The order matters, because all that
 * follows the creation needs the id it returns.
 */
import { useEffect, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { forgetUnsavedForm, handOnUnsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { useMarkUnsaved } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withSameWayBack } from '@/frontend/lib/navigation/back-links'
import { useParams, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import type { ProjectParams } from '@/frontend/lib/records/entity-params'
import { normalizeFormat } from '@/frontend/lib/records/shelves'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import type { FormKind, FormParams } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { paramsFromRecord, toParams } from '@/frontend/lib/worlds/entity-forms/entity-params-state'
import { ownerOf } from '@/frontend/lib/worlds/entity-forms/form-draft'
import { useEntityParamsState } from '@/frontend/lib/worlds/entity-forms/use-entity-params-state'
import { type FormFields, useCreateFormRecord } from '@/frontend/lib/worlds/entity-forms/use-form-record'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { bookFormatOptions, movieFormatOptions } from '@/frontend/lib/worlds/projects/project-options'
import { EntityForm } from './entity-form'
import { formKinds } from './form-kinds'
import { type PendingProfile, promotePendingProfile } from './promote-pending-profile'
import { UniverseOfNewPicker } from './universe-of-new-picker'
import { useNewCharacterVoices } from './use-character-voices'
import { offeredLoreOf } from './use-lore-draft'
import { useUniverseOfNew } from './use-universe-of-new'
import { useUnmadeWords } from './use-unmade-words'

/** Makes a record of any kind. Nothing is stored before. */
export function EntityCreatePage({ kind }: { kind: FormKind }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const { status } = useDesktopSession()
  const create = useCreateFormRecord(kind)
  const place = useUniverseOfNew(kind)
  const isShown = useIsShown()
  const { id: universeSegment = '' } = useParams()
  // Names the kind and the universe of the address, as in `new book in 42`, so that words meant
  // for a movie or for another universe are kept apart.
  const owner = `new ${kind} in ${getIdFromSlug(universeSegment)}`
  const words = useUnmadeWords<FormFields>(owner)
  const { left } = words
  const [name, setName] = useState(left?.name ?? '')
  const [description, setDescription] = useState(left?.description ?? '')
  // Worked out once, on the first render. It also serves as the measure for `isUntouched`, so it
  // must not move when the address changes.
  const [start] = useState(() => startingParams(kind, query))
  // Words left over replace the start as a whole; the two are not merged.
  const params = useEntityParamsState(kind, left ?? start)
  const { voices, voiceFields } = useNewCharacterVoices()
  const [pendingProfile, setPendingProfile] = useState<PendingProfile>()
  // A complaint about a missing name stays in this state, but is no longer passed to the form once
  // a name is typed.
  const [error, setError] = useState<string>()
  const { label, entityType, nameless, createFailure } = formKinds[kind]

  // Stays so until the page is left: a second click would make a second record.
  const [isSubmitting, setSubmitting] = useState(false)
  // The ref changes at once, while the state is seen after the next render. Two clicks before that
  // render would both get past a check of the state.
  const hasSubmitted = useRef(false)
  const turnBusy = (isBusy: boolean) => {
    hasSubmitted.current = isBusy
    setSubmitting(isBusy)
  }

  const isGivenUp = useRef(false)
  const details = toParams(kind, params.state)
  // Both sides go through `toParams` before they are compared, so a format or genre preset by the
  // address doesn't count as something written. Blanks alone in name and description don't count
  // either.
  const isUntouched =
    `${name}${description}`.trim() === '' &&
    JSON.stringify(details) === JSON.stringify(toParams(kind, paramsFromRecord(kind, start)))
  // Has no dependency list on purpose: it runs after each render and so sees the latest words, as
  // well as the ref, whose change causes no render.
  useEffect(() => {
    // While it is being made, another page must not offer the same words again.
    const isKept = !isUntouched && !isSubmitting && !isGivenUp.current
    words.keep(isKept ? { name, description, ...details } : undefined)
  })
  useMarkUnsaved(isSubmitting)

  async function submit() {
    if (hasSubmitted.current) return
    // The first problem wins: without a session nothing is said about the universe, and a missing
    // universe is named before a missing name. If all is well, this is a falsy value, which
    // becomes `undefined` below.
    const problem =
      (status !== 'authenticated' && 'Authentication required') ||
      (place.isNeeded && !place.universe && 'Please select a universe') ||
      (!name.trim() && nameless)
    setError(problem || undefined)
    if (problem) return
    // Comes after the checks, so a form that was turned down can be sent again.
    turnBusy(true)
    // With no universe chosen, the id is an empty string. Further down `universeId || id` then
    // takes the new record's own id, so a new universe counts as the universe it belongs to.
    const { id: universeId = '', name: universeName } = place.universe ?? {}
    const fields = { name: name.trim(), description, ...details }
    try {
      const { id } = await create(
        { universeId, universeName },
        { ...fields, ...voiceFields, ...(kind === 'book' && designOf(details)) },
      )
      // Ravo's draft was kept under this page's owner key. It moves to the key of the stored
      // record, where the edit page can find it, and the toast appears just when something was
      // handed on.
      if (handOnUnsavedForm(offeredLoreOf(owner), offeredLoreOf(ownerOf(universeId || id, kind, id)))) {
        toast(copy('Ravo’s draft waits for you where you edit the lore.'))
      }
      await promotePendingProfile({
        kind,
        pending: pendingProfile,
        universeId: universeId || id,
        entityType,
        entityId: id,
        entityLabel: label,
        copy,
      })
      // Whoever left while the record was being made is not pulled over to it.
      if (!isShown.current) return
      if (kind === 'universe') {
        // A new universe is pushed, so the form stays in the history. Other kinds replace it, and
        // going back skips the form. A book with the id 7 in universe 42 opens at
        // `/studio/universes/42/books/7`.
        router.push(withSameWayBack(`/studio/universes/${id}`, query))
        router.refresh()
      } else router.replace(withSameWayBack(`/studio/universes/${universeId}/${kind}s/${id}`, query))
    } catch (failure) {
      console.error(`Error creating ${kind}:`, failure)
      const reason = humanizeError(failure, createFailure)
      // An error in the form would go unseen once the page is out of view, so the words are kept
      // for later and a toast gives the reason.
      if (!isShown.current) {
        words.keepFailed(fields)
        toast.error(copy(reason))
      }
      setError(reason)
      turnBusy(false)
    }
  }

  return (
    <EntityForm
      kind={kind}
      owner={owner}
      universeId={place.universe?.id ?? ''}
      name={name}
      onNameChange={setName}
      description={description}
      onDescriptionChange={setDescription}
      paramsState={params.state}
      onParamsChange={params.patch}
      voices={voices}
      pendingProfile={pendingProfile}
      onPendingProfileChange={setPendingProfile}
      universePicker={place.isNeeded && <UniverseOfNewPicker place={place} />}
      header={{
        cancelHref: place.cancelHref,
        onCancel: () => {
          // Set before the words are dropped: the effect above may run again before the page is
          // gone, and would otherwise keep them once more.
          isGivenUp.current = true
          words.keep(undefined)
          forgetUnsavedForm(offeredLoreOf(owner))
        },
        isSubmitting,
        submitDisabled: place.isNeeded && !place.universe,
        onSubmit: () => void submit(),
      }}
      error={error === nameless && name.trim() ? undefined : error}
    />
  )
}

/** The address may say what is to be made. */
function startingParams(kind: FormKind, query: URLSearchParams): Partial<FormParams[FormKind]> | undefined {
  // A blank genre becomes `undefined`. For a movie or book, a format that isn't among its options
  // gives way to the first option, and any other kind starts with nothing preset.
  if (kind === 'universe') return { genre: query.get('genre')?.trim() || undefined }
  const formats = { movie: movieFormatOptions, book: bookFormatOptions }[kind as string]
  const asked = normalizeFormat(query.get('format'))
  return formats && { format: formats.some(({ value }) => value === asked) ? asked : formats[0]?.value }
}

/** Comics and mangas choose a style of their own later. */
const designOf = ({ format }: ProjectParams) => ({
  book_design: isProseBook(format) ? { ...DEFAULT_BOOK_DESIGN } : null,
})
