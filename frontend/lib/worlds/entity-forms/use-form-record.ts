import { useQuery, useQueryClient } from '@tanstack/react-query'
import { entityQuery, universeQuery } from '@/frontend/lib/records/entity-queries'
import type { Character, Project, Universe } from '@/frontend/lib/records/entity-records'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import {
  useCreateStudioEntity,
  useUpdateStudioEntity,
} from '@/frontend/lib/worlds/entities/use-studio-entity-mutations'
import { useCreateProject } from '@/frontend/lib/worlds/projects/use-project-mutations'
import { useCreateUniverse, useUpdateUniverse } from '@/frontend/lib/worlds/universes/use-universe-mutations'
import type { FormKind } from './entity-form'

/** What the forms of all kinds have in common. Their own fields are read and written by `entityForms`. */
export type FormRecord = Universe & Partial<Pick<Character, 'voice_id' | 'kling_voice_id'>>

const readingOf = (kind: FormKind, universeId: string, id: string) =>
  (kind === 'universe' ? universeQuery(id) : entityQuery(kind, universeId, id)) as ReturnType<
    typeof universeQuery
  >

/** Reads the record that a form is to edit. */
export function useFormRecord(kind: FormKind, universeId: string, id: string) {
  const { isSignedIn } = useSessionGate()
  return useQuery<FormRecord>({
    ...readingOf(kind, universeId, id),
    refetchOnMount: 'always',
    // Meanwhile somebody may have written in another window.
    refetchOnWindowFocus: 'always',
    enabled: isSignedIn && universeId !== '' && id !== '',
  })
}

/**
 * The record of an open form, as it was last read or saved. A form asks for it itself: handed down, it would come
 * later than the word that it is saved, and the one before would pass for somebody else's.
 */
export function useOpenRecord(kind: FormKind, universeId: string, opened: FormRecord): FormRecord {
  const reading = readingOf(kind, universeId, opened.id)
  return useQuery<FormRecord>({ ...reading, refetchOnMount: false }).data ?? opened
}

/** Reads the record of an open form once more. */
export function useReadFormRecord(kind: FormKind, universeId: string, id: string) {
  const client = useQueryClient()
  return (): Promise<FormRecord> =>
    client.fetchQuery<FormRecord>({ ...readingOf(kind, universeId, id), staleTime: 0 })
}

interface Address {
  universeId: string
  universeName?: string
}

export type FormFields = Partial<FormRecord & Pick<Project, 'book_design'>>

/** Makes a record of any kind. */
export function useCreateFormRecord(kind: FormKind) {
  const { mutateAsync: createUniverse } = useCreateUniverse()
  const { mutateAsync: createProject } = useCreateProject(kind === 'book' ? 'book' : 'movie')
  const { mutateAsync: createEntity } = useCreateStudioEntity(kind === 'universe' ? 'character' : kind)
  return (address: Address, fields: FormFields): Promise<{ id: string }> => {
    if (kind === 'universe') return createUniverse(fields)
    return (kind === 'movie' || kind === 'book' ? createProject : createEntity)({ ...fields, ...address })
  }
}

/** Changes a record of any kind. */
export function useUpdateFormRecord(kind: FormKind) {
  const { mutateAsync: updateUniverse } = useUpdateUniverse()
  const { mutateAsync: updateEntity } = useUpdateStudioEntity(kind === 'universe' ? 'character' : kind)
  return (universeId: string, id: string, fields: FormFields): Promise<unknown> =>
    kind === 'universe' ? updateUniverse({ ...fields, id }) : updateEntity({ ...fields, id, universeId })
}
