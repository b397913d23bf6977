/** The meal quiz. */
export const RECOMMENDATION_ENGINE = {
  maxGuests: 15,
  /** Adults, and as many kids again; the same for every order type but catering. */
  maxGuestsDineIn: 15,
  maxGuestsCatering: 150,
  mealTypes: {
    healthy: {
      label: "Let’s go lighter",
      value: "healthy",
      ariaLabel: "Let’s go lighter",
      description: "Tasty, fresh, and won't weigh you down. Promise.",
      bannerImageWeb: "/static/images/recommendation-engine/diet_select_banner_healthy.png",
    },
    indulgent: {
      label: "Fill us up",
      value: "indulgent",
      ariaLabel: "Fill us up",
      description: "We hope you wore your stretchy pants cause all the carbs are coming your way.",
      bannerImageWeb: "/static/images/recommendation-engine/diet_select_banner_indulgent.png",
    },
    balanced: {
      label: "A bit of both",
      value: "balanced",
      ariaLabel: "A bit of both",
      description: "A little light, a little filling. A balanced combo.",
      bannerImageWeb: "/static/images/recommendation-engine/diet_select_banner_balanced.png",
    },
  },
  bannerWeb: "/static/images/recommendation-engine/banner.png",
  initialValues: {
    group: { adults: 1, kids: 0 },
    mealType: "",
    basting: "",
  },
  screens: {
    quiz: "quiz",
    review: "review",
  },
} as const;
