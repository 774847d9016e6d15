// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { buildProposalItems } from '@/frontend/lib/films/sequence-plans/proposal-items'
import type { SequencePlan } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { PlanFindings } from './plan-findings'

test('a finding names its Shot, and none where it speaks of the whole plan', () => {
  // One Shot is all this case needs, so the object holds just the fields used here and is cast to
  // SequencePlan. The empty second argument means that the Shot matches no current one.
  const shots = [{ proposal_shot_id: 'new', proposed_position: 1, disposition: 'create' }]
  const items = buildProposalItems({ shots } as unknown as SequencePlan, [])
  // Only the first finding has a shot_id. With proposed_position 1 it is expected to read "Shot
  // 01: …", while the second must show its bare message with no prefix.
  const findings = [
    { code: 'cast', shot_id: 'new', message: 'Mara is missing.' },
    { code: 'story', message: 'The storm is missing.' },
  ]
  render(<PlanFindings findings={findings} items={items} shots={[]} />)
  expect(screen.getAllByRole('listitem').map((item) => item.textContent)).toEqual([
    'Shot 01: Mara is missing.',
    'The storm is missing.',
  ])
})
