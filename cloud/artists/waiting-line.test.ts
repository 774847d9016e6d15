/*
 * Sets six jobs that share one signal against two single ones, and checks the order in which they
 * go on.
 */
import { expect, test } from 'vitest'
import { createWaitingLine } from './waiting-line'

test('work of many parts lets others in between, and goes on however many come', async () => {
  const line = createWaitingLine()
  const done: string[] = []
  const order = async (name: string, { signal }: AbortController) => {
    const turn = line.takeTurn(signal)
    await line.wait(turn, signal)
    line.begin(turn)
    done.push(name)
  }
  const callNext = async () => {
    line.callNext()
    await Promise.resolve()
    await Promise.resolve()
  }
  const views = new AbortController()
  for (let view = 1; view <= 6; view++) void order(`view ${view}`, views)
  await callNext()
  await callNext()
  // Two views have begun, so Ana takes turn 3, behind view 3 but before view 4. Ben then takes
  // turn 4, behind view 4.
  for (const name of ['Ana', 'Ben']) {
    void order(name, new AbortController())
    await callNext()
    await callNext()
  }
  expect(done).toEqual(['view 1', 'view 2', 'view 3', 'Ana', 'view 4', 'Ben'])
})
