import { createContext, type ReactNode, startTransition, use, useState } from 'react';

type SearchText = { text: string; change: (text: string) => void };

const SearchTextContext = createContext<SearchText>({ text: '', change: () => {} });

/** What is typed into the search of the list around this component. */
export const useSearchText = () => use(SearchTextContext);

type SearchTextScopeProps = { onSearch: (search: string) => void; children: ReactNode };

/** Draws a typed letter by itself at once. The list, which costs more, follows in its own time. */
export function SearchTextScope({ onSearch, children }: SearchTextScopeProps) {
  const [text, setText] = useState('');
  function change(typed: string) {
    setText(typed);
    startTransition(() => onSearch(typed));
  }
  return <SearchTextContext value={{ text, change }}>{children}</SearchTextContext>;
}
