// node validate.mjs              looks at all models in content/, or at those named, and ends with 1 when one has an error
import { readFile, readdir } from 'node:fs/promises'
import { join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import { validateBytes } from 'gltf-validator'

const content = fileURLToPath(new URL('../../content', import.meta.url))
const named = process.argv.slice(2)
const files = named.length ? named
  : (await readdir(content, { recursive: true })).filter(name => name.endsWith('.glb')).map(name => join(content, name))
let bad = 0
for (const file of files) {
  const { issues } = await validateBytes(new Uint8Array(await readFile(file)), { maxIssues: 100 })
  if (!issues.numErrors) continue
  bad++
  const errors = issues.messages.filter(issue => issue.severity === 0)
  console.log(`${relative(content, file)}: ${issues.numErrors} errors, first: ${errors[0].message} (${errors[0].pointer ?? ''})`)
}
console.log(`${files.length} models, ${bad} with errors`)
process.exitCode = bad ? 1 : 0
