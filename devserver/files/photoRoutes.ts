import { callerOf } from '../auth/caller';
import { json, Refusal } from '../http/answers';
import type { Handler } from '../http/routes';

const IMAGE_TYPES: Record<string, string> = {
  jpg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
  svg: 'image/svg+xml',
};

const SAFE_PATH = /^[\w-]+\/[\w-]+\.\w+$/;
const PHOTO_PATH = /^[\w-]+\/[\w-]+\.(jpg|png|webp)$/;

/** Everybody uploads into a folder of their own, and no photo is ever replaced. */
export const uploadAvatar: Handler = (request, backend) => {
  const caller = callerOf(request, backend);
  const path = request.params.rest ?? '';
  if (!caller || !path.startsWith(`${caller.user.id}/`)) {
    throw new Refusal(403, 'Unauthorized', 'new row violates row-level security policy');
  }
  if (!PHOTO_PATH.test(path) || !request.headers['content-type']?.startsWith('image/')) {
    throw new Refusal(415, 'invalid_mime_type', 'Only JPEG, PNG and WebP photos are taken.');
  }
  const key = `avatars/${path}`;
  if (backend.files.read(key)) {
    throw new Refusal(409, 'Duplicate', 'The resource already exists');
  }
  backend.files.write(key, request.body);
  return json({ Key: key, Id: backend.newId() });
};

export const showPhoto: Handler = ({ params }, { files }) => {
  const path = params.rest ?? '';
  const type = IMAGE_TYPES[path.split('.').pop() ?? ''];
  const isSafe = SAFE_PATH.test(path);
  const body = type && isSafe ? files.read(`${params.bucket}/${path}`) : null;
  if (!type || !body) throw new Refusal(404, 'not_found', 'Object not found');
  return { status: 200, headers: { 'content-type': type, 'cache-control': 'max-age=3600' }, body };
};
