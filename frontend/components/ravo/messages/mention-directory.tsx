/*
 * Loads the records of a universe once and hands a lookup function down through context, so that
 * messages beneath it can turn a type and an id into a record.
 */
import { createContext, type ReactNode, useContext, useMemo } from 'react'
import { type MentionEntity, useEntityDirectory } from '@/frontend/lib/ravo/chat/use-entity-directory'

type Find = (type: string, id: string) => MentionEntity | undefined

/**
 * Outside a `MentionDirectory` nothing is found, but nothing throws either.
 */
const Directory = createContext<Find>(() => undefined)

/** Finds whom messages name, once for all of them. */
export function MentionDirectory({ universeId, children }: { universeId?: string; children: ReactNode }) {
  const { allEntities } = useEntityDirectory(universeId)
  // The function changes only with `allEntities`, and that change is what makes its readers draw
  // again.
  const find = useMemo<Find>(() => {
    // The type is part of the key, so records of different types may share an id.
    const byReference = new Map(allEntities.map((entity) => [`${entity.type}:${entity.id}`, entity]))
    return (type, id) => byReference.get(`${type}:${id}`)
  }, [allEntities])
  return <Directory value={find}>{children}</Directory>
}

export const useMentionDirectory = () => useContext(Directory)
