/*
 * Lets one form read, create and change records of different kinds. Universes, projects and
 * entities are stored through different mutations, and the functions here choose among them by
 * `kind`. Hooks must run in the same order at each render, so all the mutations are set up first
 * and the choice falls when the returned function is called.
 */
import { useQuery } from '@tanstack/react-query'
import { entityQuery, universeQuery } from '@/frontend/lib/entities/entity-queries'
import type { Character, Project, Universe } from '@/frontend/lib/entities/entity-records'
import {
  useCreateStudioEntity,
  useUpdateStudioEntity,
} from '@/frontend/lib/entities/use-studio-entity-mutations'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { useCreateUniverse, useUpdateUniverse } from '@/frontend/lib/universes/use-universe-mutations'
import { useCreateProject } from '@/frontend/lib/projects/use-project-mutations'
import type { FormKind } from './entity-form'

/** What the forms of all kinds have in common. Their own fields are read and written by `entityForms`. */
export type FormRecord = Universe & Partial<Pick<Character, 'voice_id' | 'kling_voice_id'>>

/** The record that a form edits. */
export function useFormRecord(kind: FormKind, universeId: string, id: string) {
  const { isSignedIn } = useSessionGate()
  // A universe is read by `id` alone, yet `enabled` below wants `universeId` filled for it too, so
  // its form has to pass both.
  const reading = kind === 'universe' ? universeQuery(id) : entityQuery(kind, universeId, id)
  return useQuery<FormRecord>({
    ...(reading as ReturnType<typeof universeQuery>),
    refetchOnMount: 'always',
    enabled: isSignedIn && universeId !== '' && id !== '',
  })
}

interface Address {
  universeId: string
  universeName?: string
}

export type FormFields = Partial<FormRecord & Pick<Project, 'book_design'>>

/** Makes a record of any kind. */
export function useCreateFormRecord(kind: FormKind) {
  const { mutateAsync: createUniverse } = useCreateUniverse()
  // The fallbacks `movie` and, below, `character` only give the hooks a valid kind; the mutations
  // set up with them aren't called for the kinds they replace.
  const { mutateAsync: createProject } = useCreateProject(kind === 'book' ? 'book' : 'movie')
  const { mutateAsync: createEntity } = useCreateStudioEntity(kind === 'universe' ? 'character' : kind)
  return (address: Address, fields: FormFields): Promise<{ id: string }> => {
    if (kind === 'universe') return createUniverse(fields)
    // The address is spread last, so it wins over fields of the same name.
    return (kind === 'movie' || kind === 'book' ? createProject : createEntity)({ ...fields, ...address })
  }
}

/** Changes a record of any kind. */
export function useUpdateFormRecord(kind: FormKind) {
  // Movies and books are changed through the entity mutation, though they are created through the
  // project one. The ids come after the fields, so a form's values can't point the change at
  // another record.
  const { mutateAsync: updateUniverse } = useUpdateUniverse()
  const { mutateAsync: updateEntity } = useUpdateStudioEntity(kind === 'universe' ? 'character' : kind)
  return (universeId: string, id: string, fields: FormFields): Promise<unknown> =>
    kind === 'universe' ? updateUniverse({ ...fields, id }) : updateEntity({ ...fields, id, universeId })
}
