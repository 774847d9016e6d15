import { mediaAssetApi } from './media-asset-api'

/** The id under which the library holds the file of an address. */
export async function findMediaAssetId(url: string): Promise<string | undefined> {
  const { resolved } = await mediaAssetApi.resolve([url])
  return resolved[url]?.id
}
