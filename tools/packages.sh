# The system libraries that the game loads, and what tests and tools need to run it without a screen.
game_packages=(
    libgl1 libgl1-mesa-dri libx11-6 libxi6 libxcursor1 libxinerama1 libxrandr2 libxrender1 libxext6 # window and graphics
    libfontconfig1 fonts-noto-cjk                                                                  # text
    libasound2                                                                                     # sound
)
screen_packages=(xvfb xauth xdotool imagemagick)
