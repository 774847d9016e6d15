import type { AgentAction, LiveStep } from '@/frontend/lib/assistant/agent-records'

/** What Ravo does or has done, step by step. */
export function ActionSteps({ items }: { items: readonly (AgentAction | LiveStep)[]; live?: boolean }) {
  return (
    <ul className="text-ui-12 text-ink-2">
      {items.map(({ index, label, message }) => (
        <li key={index}>{message ?? label}</li>
      ))}
    </ul>
  )
}
