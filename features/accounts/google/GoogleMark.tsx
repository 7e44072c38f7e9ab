import { Path, Svg } from 'react-native-svg';

/** Google's brand mark, as its sign-in buttons have to show it. */
export function GoogleMark({ size = 18 }: { size?: number }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 18 18">
      <Path
        fill="#EA4335"
        d="M15.02 2.34A9 9 0 0 0 .96 4.96L3.96 7.29A5.42 5.42 0 0 1 12.44 4.92Z"
      />
      <Path
        fill="#FBBC05"
        d="M.96 4.96A9 9 0 0 0 .96 13.04L3.96 10.71A5.42 5.42 0 0 1 3.96 7.29Z"
      />
      <Path
        fill="#34A853"
        d="M.96 13.04A9 9 0 0 0 14.96 15.82L12.05 13.56A5.42 5.42 0 0 1 3.96 10.71Z"
      />
      <Path
        fill="#4285F4"
        d="M9 7.36H17.48A8.7 8.7 0 0 1 14.96 15.82L12.05 13.56A4.14 4.14 0 0 0 13.84 10.84H9Z"
      />
    </Svg>
  );
}
