/** What is sent to the assistant and what it answers, as the service names it. */
import type { AgentRouteContext } from './route-context'

/** The media beside a message. */
export type AgentMedia =
  | { type: 'image'; urls: string[] }
  | { type: 'video' | 'audio'; url: string }
  | { type: 'glb' | 'splat'; url: string; urls: string[] }

/** One step that the assistant carried out. */
export interface AgentAction {
  index?: number
  label?: string
  /** What was done: `create`, `update`, `delete`, `generate`, `get`, `list`, `choose` and others. */
  type: string
  /** What it was done to, such as `character` or `cut_edit_plan`. */
  entity: string
  success?: boolean
  message?: string
  /** Ids, the state of something that is still being made, or the content of a card. */
  data?: unknown
}

export interface AgentMessage {
  role: 'user' | 'assistant'
  /** May be missing in what is stored. */
  content?: string
  media?: AgentMedia
  actions?: AgentAction[]
  /** The models that produced the reply. */
  modelsUsed?: string[]
  /** Missing when everything was done. */
  taskOutcome?: 'partial' | 'failed'
  failure?: { retryable?: boolean }
  created_at?: string
  createdAt?: string
  /** Only this window has it: the service never heard it. */
  isUnsent?: boolean
}

/** A step while the reply arrives. */
export interface LiveStep extends Pick<AgentAction, 'type' | 'entity' | 'message' | 'success' | 'data'> {
  /** -1 for the line that tells what is waited for. */
  index: number
  status: 'running' | 'done' | 'failed'
  label: string
}

/** A kept chat. Lists come without messages. */
export interface AgentConversation {
  id: string
  title?: string
  universe_id?: string | null
  pinned_at?: string | null
  archived_at?: string | null
  /** Set while the chat lies in the trash. */
  deleted_at?: string | null
  created_at?: string
  createdAt?: string
  updated_at?: string
  updatedAt?: string
  messages?: AgentMessage[]
  /** Ravo is at work on a reply. */
  is_answering?: boolean
}

export type AgentConversationPatch =
  | { title: string }
  | { pinned: boolean }
  | { archived: boolean }
  | { trashed: boolean }

/** Something that the assistant can do. */
export interface AgentTool {
  name: string
  description: string
  safety: 'read' | 'write' | 'destructive' | 'publish' | (string & {})
  required?: string[]
}

export interface AgentChatRequest {
  /** Null begins a new chat. */
  conversationId: string | null
  message: string
  messages: AgentMessage[]
  /** Goes on with what the last reply left undone. */
  resume: boolean
  universeId?: string
  projectId?: string
  productionRunId?: string
  role?: 'showrunner'
  model: string
  focusContext?: AgentRouteContext
  shotContext?: object
  compositionContext?: object
}

export interface AgentChatResult {
  conversationId: string
  message: Pick<AgentMessage, 'content' | 'media'>
  /** The whole chat as it is stored now. */
  messages?: AgentMessage[]
  actions?: AgentAction[]
  modelsUsed?: string[]
}

/** What the service tells while it works on a reply. */
export interface AgentStreamEvent {
  type: string
  data: unknown
}

/** Long work that a step has begun. */
export interface AgentOperationState {
  status?: string
  result?: unknown
  error?: string | null
  universe_id?: string
  entity_type?: string
  entity_id?: string
  project_id?: string
}

export interface AgentOperationAnswer {
  data?: AgentOperationState
  message?: string
}

/** A change of how a Shot is directed, to be looked at before anything happens. */
export interface DirectingProposal {
  schema: 'tembrel.directing-proposal/v1'
  proposal_id: string
  proposal_hash: string
  /** Empty only for one that merely leads elsewhere. */
  preview_hash: string
  route?: string
  selected_context: {
    universe_id: string
    project_id: string
    scene_id: string
    storyboard_id: string
    shot_id: string
  }
  candidate_changes: ProposedChange[]
  actions: unknown[]
  goal: string
  why?: string
  /** How well what generates a take can follow: an object with a path and its support, or any other value. */
  delivery_outlook?: unknown[]
  warnings?: unknown[]
  conflicts?: unknown[]
  alternatives?: { label: string; description: string }[]
}

/** One field of a Shot's direction, as it is and as it would be. */
export interface ProposedChange {
  /** As in `camera.angle`. */
  path: string
  before?: unknown
  after?: unknown
}

/** What was found in a sequence. Nothing of it changes anything. */
export interface SequenceAnalysis {
  workspace: 'sequence'
  headline: string
  storyboard_id: string
  findings: string[]
}

/** A change of a Cut, with the exact state that it was prepared for. */
export interface CutEditPlan {
  plan: {
    id: string
    preview_hash: string
    /** `restore` brings an earlier state back. */
    kind?: string
    status?: string
    base_version?: number
    base_hash?: string
    expires_at?: string
    instruction?: string
    changes: { op: string; clip_id?: string; media_url?: string; before?: string; after?: string }[]
    operations?: unknown[]
  }
  scope: { cutId: string; universeId: string; projectId: string }
}
