/** One run that gives a character's 3D model a skeleton. */
export interface RigJob {
  id: string
  version: number
  status: string
  /** Percent. */
  progress: number
  /** The anatomy that was recognised. */
  rig_type?: string
  error?: string
  actual_usd?: number
  actual_provider_credits?: number
  result_url?: string
}

export interface RigQuote {
  quote: {
    /** What the user pays, in US dollars. */
    user_usd: number
    provider_credits: number
    provider_usd: number
    markup: number
  }
}
