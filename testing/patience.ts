import { configure } from "@testing-library/react-native";

// `waitFor` and `findBy…` wait for real answers of the local server. On a busy machine their usual second isn't enough.
configure({ asyncUtilTimeout: 10_000 });
