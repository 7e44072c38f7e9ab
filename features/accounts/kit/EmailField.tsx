import { Field, type FieldProps } from '@/presentation/fields/Field';

type EmailFieldProps = Omit<FieldProps, 'label'> & { label?: string };

/** Asks for the teacher's own email address. */
export const EmailField = (props: EmailFieldProps) => (
  <Field
    label="Email Address"
    placeholder="juana@school.edu.ph"
    autoCapitalize="none"
    autoCorrect={false}
    keyboardType="email-address"
    autoComplete="email"
    {...props}
  />
);
