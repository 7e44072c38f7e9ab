import { backendClient } from '../client';
import { uploadProfilePhoto } from './profilePhoto';

jest.mock('../client', () => ({ backendClient: jest.fn() }));

test('a photo that is gone is not replaced by the answer that says so', async () => {
  const upload = jest.fn().mockResolvedValue({ error: null });
  jest.mocked(backendClient).mockReturnValue({
    storage: { from: () => ({ upload }) },
  } as unknown as ReturnType<typeof backendClient>);
  const warning = jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(new Response('File not found', { status: 404 }));

  const photo = { uri: 'file:///cache/photo.jpg', mimeType: 'image/jpeg' };
  expect(await uploadProfilePhoto('teacher', photo)).toBeNull();
  expect(upload).not.toHaveBeenCalled();
  expect(warning).toHaveBeenCalled();
});
