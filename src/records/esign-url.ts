/** Addresses of the e-signature service, whose pages open under a fixed origin after the face check. */
const { VITE_ESIGN_MP_H5_HOST = '', VITE_ESIGN_DOMAINS = '' } = import.meta.env as Record<string, string | undefined>

const domains = VITE_ESIGN_DOMAINS.split(',').filter(Boolean)

/** Moves an address of the e-signature service to the fixed origin; any other address stays as it is. */
export function rewriteEsignUrlForMp(url: string, origin = VITE_ESIGN_MP_H5_HOST, known = domains): string {
  const [, host = '', rest = ''] = /^https?:\/\/([^/?#]*)(.*)$/is.exec(url) ?? []
  return origin && known.some((domain) => host.includes(domain)) ? origin + rest : url
}
