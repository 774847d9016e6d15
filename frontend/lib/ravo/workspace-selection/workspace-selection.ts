/** What the open page tells Ravo about the person's work. */
import { createPublishedSlot, usePublished } from './published-slot'

export interface SelectedShot {
  workspace: 'direct' | 'sequence'
  shotId: string
  /** Its place and its name: `02 · The pier`. */
  shotLabel: string
  sceneId: string
  storyboardId: string
  /** The approved take. */
  selectedTakeId?: string
  universeId: string
  projectId: string
}

/** A plan for a sequence that somebody is looking at. */
export interface ProposalReview {
  universeId: string
  projectId: string
  storyboardId: string
  proposalId: string
  revisionNumber: number
  selectedShotId: string
  /** `Shot 02`, or nothing. */
  selectedShotLabel: string
  selectedPurpose: string
  selectedRationale: string
}

/** The film's edit in view: its composition, or a Cut. */
export interface CompositionContext {
  surface: 'composition' | 'cut'
  universeId: string
  projectId: string
  /** Of a Cut the composition that it was made of, if that is known. */
  compositionId?: string
  compositionName?: string
  selectedNodeIds: string[]
  selectedRelationId?: string
  selectedGroupId?: string
  cutId?: string
  cutName?: string
  /** The selected clips of the Cut. */
  cutClipIds?: readonly string[]
  /** Whether the Cut follows its composition. */
  cutLinked?: boolean
}

export interface CompositionProposalReview {
  universeId: string
  projectId: string
  compositionId: string
  proposalId: string
  revisionNumber: number
  status: string
  summary: string
  selectedNodeIds: string[]
}

/** The chapter that is written or laid out. */
export interface DocumentContext {
  surface: 'chapter' | 'page'
  format: 'book' | 'comic' | 'manga'
  /** From 1, as pages are. */
  chapterNumber: number
  chapterTitle: string
  pageNumber?: number
  panelLabel?: string
  universeId: string
  projectId: string
  chapterId: string
}

const shot = createPublishedSlot<SelectedShot | undefined>(undefined)
const review = createPublishedSlot<ProposalReview | undefined>(undefined)
const composition = createPublishedSlot<CompositionContext | undefined>(undefined)
const compositionReview = createPublishedSlot<CompositionProposalReview | undefined>(undefined)
const document = createPublishedSlot<DocumentContext | undefined>(undefined)

export const useSelectedShot = shot.use
export const useProposalReview = review.use
export const useCompositionContext = composition.use
export const useCompositionProposalReview = compositionReview.use
export const useDocumentContext = document.use

export const usePublishSelectedShot = (record?: SelectedShot) => usePublished(shot, record)
export const usePublishProposalReview = (record?: ProposalReview) => usePublished(review, record)
export const usePublishCompositionContext = (record?: CompositionContext) => usePublished(composition, record)
export const usePublishCompositionProposalReview = (record?: CompositionProposalReview) =>
  usePublished(compositionReview, record)
export const usePublishDocumentContext = (record?: DocumentContext) => usePublished(document, record)

const requestedProposal = createPublishedSlot<string | undefined>(undefined)

/** A proposal that was made beside the page, which shall open it. */
export function useRequestedProposal() {
  return {
    requestedProposalId: requestedProposal.use(),
    request: (id: string) => void requestedProposal.publish(id),
    clear: () => void requestedProposal.publish(undefined),
  }
}
