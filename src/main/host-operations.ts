import type { BridgeCall } from '@/shell/bridge'

/** What a page may ask the host for, by the bridge method that asks: "tembrelAccount.signIn". */
export type HostOperations = Record<string, (argument: unknown) => unknown>

/** The objects that the window gives to its pages, with their methods. */
export function bridgeObjects(methods: string[]): Record<string, string[]> {
  const objects: Record<string, string[]> = {}
  for (const name of methods) {
    const [object = '', method = ''] = name.split('.')
    objects[object] = [...(objects[object] ?? []), method]
  }
  return objects
}

/** Checked at every call: a page can change its address without being loaded again. */
export async function answerCall(
  operations: HostOperations,
  isOwnPage: (address: string) => boolean,
  call: BridgeCall,
): Promise<unknown> {
  const operation = Object.hasOwn(operations, call.method) ? operations[call.method] : undefined
  if (!operation || !isOwnPage(call.address)) throw new Error('Desktop workspace required.')
  return operation(call.argument)
}
