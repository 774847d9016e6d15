const shellPrefix = /^Error invoking remote method '[^']*': Error: /

/** The host's own sentence about a call that it refused, without what the shell put before it. */
export function hostFailure(reason: unknown): string | undefined {
  return reason instanceof Error ? reason.message.replace(shellPrefix, '') : undefined
}
