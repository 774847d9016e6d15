import { findText, optional, readText, recordReader } from '../values/stored-record'

/** A file, or a record, that a run has made. */
export interface ProductionArtifact {
  id: string
  kind: string
  url?: string
  metadata?: { preview_url?: string }
  entity_type: string
  entity_id: string
  created_at: string
}

/** Tells where a file came from. */
export interface ArtifactLineageLink {
  artifact_id: string
}

export const readArtifact = recordReader<ProductionArtifact>({
  id: readText,
  kind: readText,
  url: findText,
  metadata: optional(recordReader({ preview_url: findText })),
  entity_type: readText,
  entity_id: readText,
  created_at: readText,
})

export const readLineageLink = recordReader<ArtifactLineageLink>({ artifact_id: readText })
