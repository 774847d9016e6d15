import { useQuery, useQueryClient } from '@tanstack/react-query'
import { isNotFound } from '@/frontend/lib/api/request-error'
import type { SeenState } from '@/frontend/lib/api/seen-state'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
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
    enabled: isSignedIn && universeId !== '' && id !== '',
  })
}

/** The record of an open form, as it was last read or saved. Others may be writing on it at this moment. */
export function useOpenRecord(kind: FormKind, universeId: string, opened: FormRecord) {
  const reading = readingOf(kind, universeId, opened.id)
  const { data = opened, error, refetch } = useQuery<FormRecord>({ ...reading, refetchOnMount: false })
  useRereadBeside(refetch, 15_000)
  return { record: data, isDeleted: isNotFound(error) }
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
  return (universeId: string, id: string, fields: FormFields & SeenState): Promise<FormRecord> =>
    kind === 'universe' ? updateUniverse({ ...fields, id }) : updateEntity({ ...fields, id, universeId })
}
