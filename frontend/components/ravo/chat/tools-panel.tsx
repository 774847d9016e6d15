/*
 * Lists the agent's tools by how much harm they could do, under a line that counts them. One query
 * brings the tools, which are sorted into the groups by their `safety` and then by name. Tools
 * with another `safety` end up in a last section, so none is left out of the list.
 */
import { useQuery } from '@tanstack/react-query'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { agentApi } from '@/frontend/lib/ravo/chat/agent-api'
import type { AgentTool } from '@/frontend/lib/ravo/chat/agent-records'
import { SidePanel } from './side-panel'

/**
 * The order here is the order on screen, in the counts as in the sections. `safety` has to equal
 * the tool's value exactly.
 */
const groups = [
  { safety: 'read', heading: text('Read'), counted: text('{0} read') },
  { safety: 'write', heading: text('Write'), counted: text('{0} write') },
  { safety: 'destructive', heading: text('Sensitive'), counted: text('{0} sensitive') },
  { safety: 'publish', heading: text('Publish'), counted: text('{0} publish') },
]

/** All that Ravo can do by itself. */
export function ToolsPanel() {
  const copy = useStudioCopy()
  // Stays fresh for an hour, so opening the panel again within it uses the cached list.
  const query = useQuery({
    queryKey: ['agentTools'],
    queryFn: agentApi.getTools,
    staleTime: 60 * 60_000,
  })
  // Empty until the data is there, so the grouping below needs no case for loading.
  const tools = query.data ?? []
  const isKnown = ({ safety }: AgentTool) => groups.some((group) => group.safety === safety)
  const inGroups = groups.map((group) => ({
    ...group,
    tools: tools.filter(({ safety }) => safety === group.safety),
  }))
  // Has no `counted`, so the summary leaves it out: three read tools, one write tool and one
  // unknown give “3 read · 1 write · 0 sensitive · 0 publish” and an extra section.
  const others = { heading: text('Other'), tools: tools.filter((tool) => !isKnown(tool)) }

  return (
    <SidePanel title={copy('Runtime Tools')} closeLabel={copy('Close tools panel')}>
      <ReadList query={query} empty={copy('No tools available.')}>
        <p className="text-ui-12 text-ink-2">
          {inGroups.map(({ counted, tools }) => copy(counted, tools.length)).join(' · ')}
        </p>
        {[...inGroups, others]
          .filter(({ tools }) => tools.length > 0)
          .map(({ heading, tools }) => (
            <section key={heading} className="mt-5">
              <h4 className="text-ui-12 font-medium text-ink-2">{copy(heading)}</h4>
              <ul className="mt-2 flex flex-col gap-3">
                {tools
                  .toSorted((a, b) => a.name.localeCompare(b.name))
                  .map((tool) => (
                    <Tool key={tool.name} {...tool} />
                  ))}
              </ul>
            </section>
          ))}
      </ReadList>
    </SidePanel>
  )
}

/**
 * A tool without `required` gets an empty list, and so no “req:” line.
 */
function Tool({ name, safety, description, required = [] }: AgentTool) {
  const copy = useStudioCopy()
  return (
    <li className="text-ui-12">
      <div className="flex items-baseline justify-between gap-3">
        <code className="min-w-0 font-mono wrap-anywhere">{name}</code>
        <span className="shrink-0 text-ui-11 text-ink-2">{safety}</span>
      </div>
      <p className="mt-0.5 text-pretty text-ink-2">{copy(description)}</p>
      {required.length > 0 && (
        <p className="mt-0.5 font-mono text-ui-11 wrap-anywhere text-ink-2">req: {required.join(', ')}</p>
      )}
    </li>
  )
}
